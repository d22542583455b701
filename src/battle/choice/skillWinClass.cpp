/*
 * Lets the player pick one entry of an offer. show() turns the offer into `entries` and puts one
 * of two long-lived panels on the layer; taps on the panel then arrive through the handlers that
 * makePanel connected. Selecting the same entry twice, or the panel's OK, ends in
 * choseSkillAndPlay, which closes the window and answers one frame later. `panel` is set just
 * while the window is open, and `selected` and `openGroup` point into `entries`, so they must be
 * cleared before that list changes.
 */
#include "skillWinClass.h"

#include "app/DoubleTapGuard.h"
#include "battle/kelmarShell.h"
#include "battle/kmCookie.h"
#include "runtime/core/App.h"

namespace game {

namespace {

// Unscaled. It puts the panel's lower edge on the screen's: with a height of 640, scale 1 gives y
// = 470 and scale 2 gives y = 300.
constexpr double panelHeight = 170;

// The arrow for beginners is shown until this many choices have been confirmed.
constexpr int MAX_ATTACK_PROMPT_TIMES = 2;
constexpr int MAX_DEFENSE_PROMPT_TIMES = 1;

// One more than the 29 entries of the list. Frame 1 reads index 1, frame 29 wraps to index 0 and
// frame 30 reads index 1 again, so blinking ends at about 0.891.
constexpr int MAX_ALPHA_ZONE = 30; // frames
constexpr double ALPHA_CHANGE_LIST[] = { 0.9895138862574456, 0.8911891826301268, 0.7300558269344112, 0.5814535827929047,
    0.5036434525849416, 0.5316998850055137, 0.6522469489396283, 0.8186728887072985, 0.9516339776112546,
    0.9999056631303052, 0.9400017281166935, 0.8004814311478045, 0.6352928799790484, 0.523189875104197,
    0.5075191203224809, 0.5957516630335911, 0.7487709038278079, 0.9062406445340986, 0.9942060216717434,
    0.9757293092283735, 0.8624427797516158, 0.7019285357551144, 0.558356168208537, 0.5000374336090065,
    0.549879091005445, 0.6837746394592066, 0.8454858682838877, 0.971875811754032, 0.9959114529437817 };

// Attacks and defences are counted apart, so confirming attacks does not take the arrow from the
// defence panel.
const char* confirmationsKey(ChoiceKind kind) { return kind == ChoiceKind::attack ? "clickOk" : "clickDefenseOk"; }

}

skillWinClass::skillWinClass(kelmarShell& engine, const Ref<Sprite>& layer, double scale)
    : engine(engine)
    , layer(layer)
    , attackPanel(makePanel(ChoiceKind::attack, scale))
    , defensePanel(makePanel(ChoiceKind::defense, scale))
{
}

Ref<ChoicePanel> skillWinClass::makePanel(ChoiceKind panelKind, double scale)
{
    // Texts and height are read once, here; a window built before kelmarShell::Init has set them
    // would keep the earlier values.
    const auto made = make<ChoicePanel>(panelKind, engine.constInfoData);
    made->y = engine.getProHeight() - panelHeight * scale;
    made->scaleX = made->scaleY = scale;
    made->onEntry.add(handler(this, &skillWinClass::clickOnEntry));
    made->onRingEntry.add(handler(this, &skillWinClass::clickOnRingEntry));
    made->onOk.add(handler(this, &skillWinClass::choseSkillAndPlay));
    made->onAutoControl.add(handler(this, &skillWinClass::clickOnAutoControl));
    return made;
}

void skillWinClass::show(const SkillOffer& offer)
{
    // An open window is replaced without an answer to its offer. This also drops the pointers into
    // `entries` before the list is overwritten below.
    hide();
    kind = offer.kind;
    callBack = offer.callBack;
    entries = choiceEntries(engine.duel(), offer, engine.constInfoData);

    const bool isAttack = kind == ChoiceKind::attack;
    panel = isAttack ? attackPanel : defensePanel;
    // An attack count of 1 still shows the arrow, a count of 2 no longer does.
    panel->showArrow(
        readKmCookie(confirmationsKey(kind)).toInt() < (isAttack ? MAX_ATTACK_PROMPT_TIMES : MAX_DEFENSE_PROMPT_TIMES));
    panel->setEntries(entries);
    panel->setBlinking(1);
    clearSelection();
    refreshTab();
    layer->add(panel);
    engine.onTap.add(handler(this, &skillWinClass::clickOnBackground));

    blinkedFrames = 0;
    if (engine.duel().war.caseFirstFight())
        app().onFrame.add(handler(this, &skillWinClass::blink));
}

void skillWinClass::hide()
{
    // Everything below needs a panel, clearSelection() included.
    if (!active())
        return;
    app().onFrame.remove(handler(this, &skillWinClass::blink));
    engine.onTap.remove(handler(this, &skillWinClass::clickOnBackground));
    // Must come before `entries` is emptied and before `panel` is given up.
    clearSelection();
    entries.clear();
    std::exchange(panel, nullptr)->removeFromParent();
    engine.display->hideSkillDetails();
}

void skillWinClass::clickOnEntry(std::size_t index)
{
    const auto& entry = entries.at(index);
    engine.display->showSkillDetails(entry.details, entry.isGroup());
    if (entry.stateLocked)
        return;
    if (!entry.isGroup()) {
        // Not clearSelection(): that would forget `selected`, and a second tap on this entry could
        // then never confirm it.
        openGroup = nullptr;
        panel->closeRing();
        return select(entry);
    }
    // Resets `openGroup` and closes the ring, so it has to run before the new group is stored and
    // its ring opened.
    clearSelection();
    openGroup = &entry;
    panel->showLevel2Menu(index, entry);
    refreshTab();
}

void skillWinClass::clickOnRingEntry(std::size_t index)
{
    const auto& entry = openGroup->childList.at(index);
    engine.display->showSkillDetails(entry.details, true);
    if (!entry.stateLocked)
        select(entry);
}

void skillWinClass::clickOnBackground(TouchEvent& tap)
{
    tap.stop();
    clearSelection();
    engine.display->hideSkillDetails();
    refreshTab();
}

void skillWinClass::clickOnAutoControl()
{
    hide();
    engine.display->createDelayFun(1, handler(&engine.control(), &DuelControl::ChoseAutoControl));
}

void skillWinClass::select(const ChoiceEntry& entry)
{
    // Stores the new entry and compares the old one by address. The first tap on an entry selects
    // it, the next tap on the same one confirms.
    if (std::exchange(selected, &entry) == &entry)
        return choseSkillAndPlay();
    if (!entry.isSkill()) {
        panel->setArrowStep(0);
        single<DoubleTapGuard>().waitForPause(); // the next tap on it gives the battle up
    } else if (kind == ChoiceKind::defense || entry.sIndex == SkillTable::ATTACK_SKILL_INDEX)
        panel->setArrowStep(1);
    refreshTab();
}

// Ring and `openGroup` go together: a ring left open would send taps to clickOnRingEntry, which
// dereferences `openGroup`.
void skillWinClass::clearSelection()
{
    selected = openGroup = nullptr;
    panel->closeRing();
    panel->setArrowStep(0);
}

void skillWinClass::choseSkillAndPlay()
{
    // Copied now because hide() empties the list that `selected` points into.
    const int skill = selected->sIndex;
    writeKmCookie(confirmationsKey(kind), readKmCookie(confirmationsKey(kind)).toNumber() + 1);
    hide();
    engine.display->createDelayFun(1, handler(this, &skillWinClass::answer, callBack, kind, skill));
}

void skillWinClass::blink()
{
    panel->setBlinking(ALPHA_CHANGE_LIST[++blinkedFrames % std::size(ALPHA_CHANGE_LIST)]);
    if (blinkedFrames == MAX_ALPHA_ZONE)
        app().onFrame.remove(handler(this, &skillWinClass::blink));
}

}
