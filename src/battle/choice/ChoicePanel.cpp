/*
 * Lays out the skill-choice window on ready-made art and turns taps into signals, which carry an
 * index for entries. setEntries fills the tabs, showLevel2Menu and closeRing handle a group's
 * ring, and refreshTab brings tabs, buttons and success rate in line with the selection. The panel
 * keeps no entries itself, so refreshTab needs the same list, in the same order, that the tabs
 * were filled from. Dimmed tabs still send their taps, so the receiver of the signals has to
 * decide what such a tap means.
 */
#include "ChoicePanel.h"

#include "choiceParts.h"
#include "runtime/display/Picture.h"
#include "toolkit/MainFont.h"

namespace game {

namespace {

constexpr std::string_view RATE_NUM_BMD_INDEX_STR = "1234567890%";
constexpr Point RATE_NUM_SIZE { 20, 32 };
constexpr Point RATE_NUM_POS { 160, 14 }; // top right corner of the number

constexpr std::size_t mostInRing = 7;
/** The centres of the entries relative to the ring's centre; one row for each number of entries. */
constexpr Point MENU_POS_OBJ[mostInRing][mostInRing] = {
    { { 9, -155 } },
    { { 9, -155 }, { 108, -93 } },
    { { -51, -150 }, { 60, -147 }, { 106, -60 } },
    { { -4, -162 }, { 65, -147 }, { 103, -100 }, { 90, -43 } },
    { { -76, -116 }, { -13, -157 }, { 65, -145 }, { 113, -97 }, { 105, -39 } },
    { { -80, -108 }, { -44, -151 }, { 25, -162 }, { 84, -132 }, { 114, -85 }, { 97, -33 } },
    { { -91, -72 }, { -74, -121 }, { -26, -158 }, { 42, -153 }, { 95, -121 }, { 112, -75 }, { 96, -28 } },
};

/** Entries that do not fit on the first arc go onto wider arcs around it. */
Point positionInRing(std::size_t index, std::size_t count)
{
    // The count must be at least 1, since it picks the row. With 9 entries, entry 8 uses the last
    // row and column 1, (-74, -121), and a reach of 1.5, which gives (-111, -181.5).
    const auto onArc = MENU_POS_OBJ[std::min(count, mostInRing) - 1][index % mostInRing];
    const double reach = 1 + 0.5 * static_cast<int>(index / mostInRing);
    return { onArc.x * reach, onArc.y * reach };
}

ChoiceTab::State stateOf(const ChoiceEntry& entry, const ChoiceEntry* selected)
{
    if (entry.stateLocked)
        return ChoiceTab::STATE_CANNOT_CLICK;
    // Compares addresses, so the selection has to point into the very list that is passed, not at
    // a copy.
    return &entry == selected ? ChoiceTab::STATE_SELECTED : ChoiceTab::STATE_WAIT_CLICK;
}

}

ChoicePanel::ChoicePanel(ChoiceKind kind, const Value& texts)
    : board(choiceParts::art(kind == ChoiceKind::attack ? "kmB_selectAttack_res" : "kmB_selectDefense_res"))
    , arrow(choiceParts::art("kmB_arrow_res"))
    , digits(CreateInstance::getObjectByName<Picture>("kmB_rateNum_res"))
{
    mouseEnabled = false;
    add(board);
    // The art decides how many tabs there are: bigTab0, bigTab1 and so on up to the first missing
    // name. The size before the insertion is the new tab's own index.
    while (const auto child = board->child("bigTab" + std::to_string(tabs.size()))) {
        child->onTap.add(handler(this, &ChoicePanel::forwardEntryTap, &onEntry, tabs.size()));
        tabs.emplace_back(Ref(&dynamic_cast<Sprite&>(*child)), ChoiceTab::Level::first);
    }
    dynamic_cast<Sprite&>(*board->child("rate")).add(largeRate);

    const auto caption
        = [&](const char* key, Point at) { return TextButton::createParam(texts[key].toText(), mainFormat(35), at); };
    okButton = choiceParts::button("kmB_choseSkillOk_res", { 186, 86 }, { caption("kmB_butOKName", { 26, 8 }) });
    okButton->onTap.add(handler(this, &ChoicePanel::forwardButtonTap, &onOk));
    autoButton = choiceParts::button("kmB_handControl_res", { 121, 62 },
        { caption("kmB_butText_TUO", { 17, 20 }), caption("kmB_butText_GUAN", { 54, 20 }) });
    autoButton->scaleX = autoButton->scaleY = 0.8;
    autoButton->onTap.add(handler(this, &ChoicePanel::forwardButtonTap, &onAutoControl));
    arrow->mouseEnabled = arrow->mouseChildren = false;
    arrow->rotation = -45;
    for (const auto& part : { okButton, autoButton, arrow })
        add(part);
}

void ChoicePanel::setEntries(const std::vector<ChoiceEntry>& entries)
{
    // Tabs without an entry are hidden, and entries beyond the last tab are not shown.
    for (std::size_t index = 0; index < tabs.size(); ++index) {
        tabs[index].art->visible = index < entries.size();
        if (index < entries.size())
            tabs[index].setEntry(entries[index]);
    }
}

void ChoicePanel::showLevel2Menu(std::size_t index, const ChoiceEntry& group)
{
    // Empties ringTabs too, so that the sizes used as indexes below start at 0 again.
    closeRing();
    const auto& groupTab = *tabs[index].art;
    ring = placed(choiceParts::art("kmB_selectCircle_res"),
        { groupTab.x + ChoiceTab::middleOfBigTab.x, groupTab.y + ChoiceTab::middleOfBigTab.y });
    ring->mouseEnabled = false; // so that the group's tab under the ring still gets taps
    ring->onTap.add(handler(this, &ChoicePanel::stopTap));
    ring->alpha = alpha;
    for (const auto& entry : group.childList) {
        const auto tab
            = placed(choiceParts::art("kmB_smallTab_res"), positionInRing(ringTabs.size(), group.childList.size()));
        tab->onTap.add(handler(this, &ChoicePanel::forwardEntryTap, &onRingEntry, ringTabs.size()));
        ring->add(tab);
        ringTabs.emplace_back(tab, ChoiceTab::Level::ring).setEntry(entry);
    }
    choiceParts::addCentredText(*ring, {}, 92, mainFormat(35), group.name);
    add(ring);
}

void ChoicePanel::closeRing()
{
    // The member is cleared as well, so a second call finds nothing to remove.
    if (ring)
        std::exchange(ring, nullptr)->removeFromParent();
    ringTabs.clear();
}

void ChoicePanel::refreshTab(
    const std::vector<ChoiceEntry>& entries, const ChoiceEntry* group, const ChoiceEntry* selected)
{
    // While a group is open, the whole top level is dimmed.
    for (std::size_t index = 0; index < std::min(tabs.size(), entries.size()); ++index)
        tabs[index].setState(group ? ChoiceTab::STATE_CANNOT_CLICK : stateOf(entries[index], selected));
    // The group must not be null while a ring is open, as the ring's tabs take their entries from
    // it.
    for (std::size_t index = 0; index < ringTabs.size(); ++index)
        ringTabs[index].setState(stateOf(group->childList[index], selected));
    // Automatic control is offered only until something is selected; then the OK button appears.
    autoButton->visible = !selected;
    okButton->visible = selected;
    board->child("pullBackInfo")->visible = selected && !selected->isSkill();
    board->child("rate")->visible = selected && selected->isSkill();
    if (selected && selected->isSkill())
        setRate(*selected);
}

void ChoicePanel::setRate(const ChoiceEntry& skill) const
{
    for (const std::string name : { "hit", "defense", "dodge" })
        largeRate->parent()->child(name + "RateName")->visible = name == skill.rateName();
    // In the digit strip, 1 comes first and 0 tenth. For 75% the picture is 60 wide, 7 is copied
    // from x 120, 5 from 80 and the sign from 200, and the left edge lands at 100.
    const auto text = std::to_string(skill.rate) + "%";
    const auto [width, height] = RATE_NUM_SIZE;
    largeRate->picture = make<Picture>(width * text.size(), height);
    for (std::size_t index = 0; index < text.size(); ++index)
        largeRate->picture->copyPixels(
            *digits, { width * RATE_NUM_BMD_INDEX_STR.find(text[index]), 0, width, height }, { width * index, 0 });
    placed(largeRate, { RATE_NUM_POS.x - largeRate->picture->width, RATE_NUM_POS.y });
}

void ChoicePanel::setArrowStep(int step) const
{
    // The step must be 0 or 1.
    constexpr Point places[] = { { 14, 64 }, { 138, 163 } }; // clear of the entries, and of the success rate
    placed(arrow, places[step]);
}

void ChoicePanel::setBlinking(double newAlpha)
{
    alpha = newAlpha;
    if (ring)
        ring->alpha = newAlpha;
}

void ChoicePanel::forwardEntryTap(Signal<std::size_t>* signal, std::size_t index, TouchEvent& tap)
{
    tap.stop();
    (*signal)(index);
}

void ChoicePanel::forwardButtonTap(Signal<>* signal, TouchEvent& tap)
{
    tap.stop();
    (*signal)();
}

}
