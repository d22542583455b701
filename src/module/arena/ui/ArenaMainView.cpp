/*
 * Builds the arena's main page once and then refreshes its parts from the player's data. Fixed art
 * and labels go into the frame, the changing parts into page. setData has to come before the
 * refreshes that read node, while RefreshRankuser receives the opponents separately. A tap on an
 * opponent or a filled team slot stores its index and shows the controls there. A tap on a control
 * ends in OnClickArenaBut, which gathers the data for the order and dispatches it.
 */
#include "ArenaMainView.h"

#include "app/LanguageInfo.h"
#include "arena.h"
#include "module/arena/constInfo/ArenaNames.h"
#include "module/arena/rules/arenaRules.h"
#include "services/Drawing.h"
#include "toolkit/Countdown.h"
#include "toolkit/DisplayUtils.h"
#include "toolkit/MainFont.h"
#include "toolkit/ScreenFrame.h"
#include "toolkit/Tints.h"
#include "toolkit/button.h"
#include "words/words.h"

namespace game {

namespace {

constexpr std::uint32_t arenaGold = 0xFFEA97;
// Positions within page, so they need no centring offset. With the steps below, opponent 2 stands
// at x = 46 + 2 * 180 = 406, and slot 3 at x = 345 + 3 * 120 = 705.
constexpr Point firstOpponent { 46, 155 }, firstSlot { 345, 488 };
constexpr double opponentStep = 180, slotStep = 120, slotSize = 84;
constexpr Rectangle opponentButton { 0, 0, 85, 40 };

// The areas are relative to the layout's corner; paintFixedParts adds the centring offset.
struct ArenaPart {
    const char* name; // an art class name, or a text key
    Rectangle area;
};

// Painted in this order, so the black panels come first and the smaller pieces lie on top of them.
constexpr ArenaPart arenaArt[] {
    { "CPublic_bk_black", { 0, 88, 960, 340 } },
    { "CPublic_bk_black", { 0, 436, 960, 190 } },
    { "CDsp_Spr_hourglass", { 30, 522, 38, 38 } },
    { "C_TextFieldBack5", { 280, 466, 44, 130 } },
    { "C_CountDownBack", { 735, 22, 165, 44 } },
};

constexpr ArenaPart arenaLabels[] {
    { "arena_myrank", { 28, 452, 0, 34 } },
    { "arena_zhanli", { 28, 486, 0, 34 } },
    { "arena_checklist", { 742, 22, 110, 44 } },
};

}

ArenaMainView::ArenaMainView()
{
    const auto frame = make<ScreenFrame>(
        LanguageInfo::text("arena_title"), handler(this, &ArenaMainView::OnClickArenaBut, ETArena::close));
    paintFixedParts(*frame);
    add(frame);
    page->x = ScreenFrame::offset().x;
    page->y = ScreenFrame::offset().y;
    // Added after the frame, so that the live parts lie above the painted ones.
    add(page);
    addControl(*page, BaseFun::GetObjByClassName("CMap_showmsg"), ETArena::checkList, { 854, 24, 40, 40 });
    addControl(*page, BaseFun::GetObjByClassName("CPublic_btn_help"), ETArena::checkHelp, { 908, 24, 40, 40 });
    addStanding();
    addOpponents();
    addTeam();
    // Has to come last, because it touches the tiles, the opponent buttons and the selection frame
    // built above.
    hideSelection();
}

ArenaMainView::~ArenaMainView() = default;

// --- Building

void ArenaMainView::paintFixedParts(ScreenFrame& frame)
{
    // The frame is not shifted as page is, so whatever is painted on it needs the offset added to
    // its area.
    const auto centred = [offset = ScreenFrame::offset()](Rectangle area) {
        return Rectangle { area.x + offset.x, area.y + offset.y, area.width, area.height };
    };
    const auto format = mainFormat(22, arenaGold);
    for (const auto& [className, area] : arenaArt)
        frame.paintArt(className, centred(area));
    for (const auto& [key, area] : arenaLabels)
        frame.paintText(LanguageInfo::text(key), format, centred(area));
    const auto upright = centred({ 288, 476 });
    frame.paintLines(LanguageInfo::text("arena_mygens"), format, { upright.x, upright.y }, 32);
    // Covers the same rectangle as the background picture behind the label, so that a tap on the
    // label works like one on the icon next to it.
    frame.addArea(centred({ 735, 22, 165, 44 }), handler(this, &ArenaMainView::OnClickArenaBut, ETArena::checkList));
}

void ArenaMainView::addStanding()
{
    rankText = addText({ 135, 452, 0, 34 });
    powerText = addText({ 135, 486, 0, 34 });
    rewardTimer = addCountdown(ETArena::rewardTimeup, true, { 34, 520 });
    addButton(ETArena::getreward, "arena_getreward", { 34, 568, 150, 44 });

    failCountdown = addCountdown(ETArena::failTimeup, false, { 390, 362 });
    // When the time is up, the countdown and the speed-up control disappear together, without
    // waiting for new data.
    failCountdown->addEventListener(Countdown::TIMEUP, handler(this, &ArenaMainView::showCoolDown, false));
    speedUp = BaseFun::GetObjByClassName("CCirclebut_kuaijin");
    addControl(*page, speedUp, ETArena::removefail, { 520, 360, 44, 44 });
    // Both parts must exist by now. They stay hidden until RefreshFailtime finds time left.
    showCoolDown(false);
    fightsText = addText({ 700, 362, 0, 40 });
}

void ArenaMainView::addOpponents()
{
    // The tiles are made once and stay hidden until RefreshRankuser fills them. Each handler is
    // bound to the tile's index, which is also the index into rankuserData.
    for (std::size_t index = 0; index < ArenaConstInfo::MAXRANKUSER; ++index) {
        const auto tile = tiles.emplace_back(make<CUserhead>(CUserhead::opponent));
        tile->name = std::to_string(index);
        tile->x = firstOpponent.x + opponentStep * index;
        tile->y = firstOpponent.y;
        tile->visible = false;
        tile->onTap.add(handler(this, &ArenaMainView::OnClickRankhead, index));
        page->add(tile);
    }
    // The three buttons are shared by all the tiles: OnClickRankhead moves them onto the chosen
    // one. They are added after the tiles so as to lie on top.
    fightButton = addButton(ETArena::fightuser, "arena_fight", opponentButton);
    checkButton = addButton(ETArena::checkuser, "arena_check", opponentButton);
    despiseButton = addButton(ETArena::despise, "arena_despiseOther", opponentButton);
    checkButton->setBackFilters(tint::green());
    despiseButton->setBackFilters(tint::green());
    noRankText = make<ValueBand>(Rectangle { 0, 210, 960, 0 }, mainFormat(30, 0xFFFF00));
    page->add(noRankText);
}

void ArenaMainView::addTeam()
{
    for (int slot = 0; slot < ArenaConstInfo::teamSize; ++slot) {
        const auto tile = slots.emplace_back(make<ArenaRankHead>(slotSize));
        tile->name = std::to_string(slot);
        tile->x = firstSlot.x + slotStep * slot;
        tile->y = firstSlot.y;
        tile->onTap.add(handler(this, &ArenaMainView::OnClickMygens, slot));
        page->add(tile);
    }
    const auto border = BaseFun::GetObjByClassName("CPublic_bk_select");
    DisplayUtils::cover(*border, { 0, 0, slotSize, slotSize });
    // The frame lies above the slots. Without this it would catch the taps meant for the selected
    // tile beneath it.
    border->mouseEnabled = selectionFrame->mouseEnabled = false;
    selectionFrame->add(border);
    // These positions are relative to the frame, so both controls move along when OnClickMygens
    // moves it to another slot.
    addControl(
        *selectionFrame, BaseFun::GetObjByClassName("CMap_showmsg"), ETArena::checkMygenDetail, { 62, -12, 35, 35 });
    addControl(
        *selectionFrame, BaseFun::GetObjByClassName("CPublic_btn_remove"), ETArena::removeMygen, { 63, 62, 33, 33 });
    page->add(selectionFrame);
}

// The order serves both as the control's name and as the argument bound to its tap handler. Pass
// one of the constants, as the callers here do, because the handler receives it as a plain
// pointer.
void ArenaMainView::addControl(
    Sprite& parent, const Ref<DisplayObject>& control, const char* order, const Rectangle& area)
{
    DisplayUtils::cover(*control, area);
    control->name = order;
    control->useHandCursor = true;
    control->onTap.add(handler(this, &ArenaMainView::OnClickArenaBut, order));
    parent.add(control);
}

Ref<button> ArenaMainView::addButton(const char* order, const char* labelKey, const Rectangle& area)
{
    const auto added = make<button>();
    added->setLabel(LanguageInfo::text(labelKey));
    addControl(*page, added, order, area);
    return added;
}

/** A countdown with hours gets no hourglass of its own: the background picture has one. */
Ref<Countdown> ArenaMainView::addCountdown(const char* name, bool hasHours, Point place)
{
    const auto countdown = make<Countdown>(make<ClockData>());
    countdown->name = name;
    countdown->setShowHour_(hasHours);
    countdown->Init({}, !hasHours);
    countdown->x = place.x;
    countdown->y = place.y;
    page->add(countdown);
    return countdown;
}

Ref<ValueBand> ArenaMainView::addText(const Rectangle& band)
{
    const auto text = make<ValueBand>(band, mainFormat(22, arenaGold));
    page->add(text);
    return text;
}

// --- Refreshing

void ArenaMainView::setData(const Value& generalsNode, int rewardPeriod)
{
    // Only stores the values; the caller has to refresh the page afterwards, as arena::onData
    // does.
    node = generalsNode;
    rewardCountdown = rewardPeriod;
}

void ArenaMainView::RefreshArenaMainUI(bool isFull)
{
    // A refresh may come before the player's data has arrived; there is nothing to show then.
    if (!node)
        return;
    // Ranks count from 0 in the data and from 1 on the screen: a jjcRank of 0 is shown as 1.
    rankText->setText(std::to_string(node["jjcRank"].toInt() + 1));
    fightsText->setText(
        LanguageInfo::text("arena_remaintime", { { "@time", std::to_string(node["jjcNum"].toInt()) } }));
    RefreshFailtime();
    // A partial refresh covers the rank, the fights left and the cool-down. It leaves the reward
    // timer and the team alone.
    if (isFull) {
        RefreshRewardtime();
        RefreshMyGens();
    }
}

void ArenaMainView::RefreshMyGens()
{
    powerText->setText(Value(ArenaRules::GetMyTotalZhanli(node)).toText());
    // The field names of the list are the slot numbers. An empty key refreshes its slot with an
    // empty picture name, so that a removed general does not remain visible.
    for (const auto& [slot, key] : ArenaRules::teamSlots(node).fields())
        slots[slot.toInt()]->Refresh(key ? arenaHeadOf(generalKey(node["gens"][key]["id"])) : "");
}

void ArenaMainView::RefreshFailtime()
{
    const int left = ArenaRules::secondsLeft(node["jjcTime"], ArenaConstInfo::failtimeCountdown);
    // With no time left the countdown is not restarted, and the next call hides it.
    if (left > 0)
        failCountdown->restart(Time::ofSeconds(left));
    showCoolDown(left > 0);
}

void ArenaMainView::showCoolDown(bool isShown) { failCountdown->visible = speedUp->visible = isShown; }

void ArenaMainView::RefreshRewardtime()
{
    if (const int left = ArenaRules::secondsLeft(node["jjcPrizeTime"], rewardCountdown))
        rewardTimer->restart(Time::ofSeconds(left));
}

void ArenaMainView::RefreshRankuser(const Value& entries)
{
    rankuserData = ArenaRules::opponentsOf(entries);
    // The old index could mean another opponent in the new list or lie past its end, so the
    // selection is dropped along with its buttons.
    nowSelectUserIndex.reset();
    hideOpponentButtons();
    for (std::size_t index = 0; index < tiles.size(); ++index) {
        auto& tile = *tiles[index];
        // Tiles past the end of the list are hidden, and entries past the last tile are not shown.
        // Hidden tiles keep their old contents, which is why the rest is skipped.
        tile.visible = index < rankuserData.size();
        if (!tile.visible)
            continue;
        const auto& entry = rankuserData[index];
        tile.setRank(entry["rank"].toInt() + 1);
        tile.setUsername(nameInMarkup(entry["name"]));
        tile.setHead(entry["headPic"].otherwise("").toText());
        tile.setDespise(ArenaRules::GetIsDespised(entry));
    }
    // An absent answer means that the load failed, and an empty list that there is nobody to
    // fight. With opponents present, the text is cleared.
    noRankText->setText(
        !rankuserData.empty() ? "" : LanguageInfo::text(entries.isAbsent() ? "shell_load_php_error" : "arena_noRank"));
}

// --- Taps

void ArenaMainView::hideSelection()
{
    hideOpponentButtons();
    selectionFrame->visible = false;
}

void ArenaMainView::hideOpponentButtons()
{
    for (const auto& tile : tiles)
        tile->setActive(false);
    fightButton->visible = checkButton->visible = despiseButton->visible = false;
}

void ArenaMainView::OnClickRankhead(std::size_t index, TouchEvent& event)
{
    // The screen's root hides the selection on a tap. Without the stop, this tap would go on to it
    // and the buttons would vanish at once.
    event.stop();
    nowSelectUserIndex = index;
    const auto& chosen = tiles[index];
    for (const auto& tile : tiles)
        tile->setActive(tile == chosen);
    // Opponents further down can only be despised; the others can be fought or looked at. For a
    // player at 7, an entry at 9 gets the despise button, and one at 5 gets the other two.
    const bool isBelow = ArenaRules::standsBelow(rankuserData.at(index), node);
    const auto place = [&](button& shown, double top, bool isShown) {
        shown.x = chosen->x + half(CUserhead::frameSize.x - opponentButton.width);
        shown.y = chosen->y + top;
        shown.visible = isShown;
    };
    // The single button takes the middle of the pair's places: (35 + 85) / 2 = 60. The pair is 10
    // apart, as a button is 40 high.
    place(*despiseButton, 60, isBelow);
    place(*fightButton, 35, !isBelow);
    place(*checkButton, 85, !isBelow);
}

void ArenaMainView::OnClickMygens(int slot, TouchEvent& event)
{
    event.stop();
    // A slot whose general is not in service counts as empty, because teamSlots yields "" for it.
    const bool isFilled = bool(ArenaRules::teamSlots(node)[slot]);
    nowSelectIndex = isFilled ? slot : -1;
    selectionFrame->visible = isFilled;
    selectionFrame->x = slots[slot]->x;
    selectionFrame->y = slots[slot]->y;
    // A tap on an empty slot asks for a general to add, instead of selecting the slot.
    if (!isFilled)
        DispatchArenaEvent(ETArena::addMyGens, teamFields());
}

Value ArenaMainView::teamFields() const
{
    // The first list is compact, the second keeps the positions: with the middle one of three
    // slots empty, they hold two and three keys.
    return record({ { "mygens", ArenaRules::teamGenerals(node) }, { "mygensorignal", ArenaRules::teamSlots(node) } });
}

// Completes the data for an order and dispatches it. Orders without a branch of their own, such as
// getreward or close, carry just the team and the selected slot. The tap is not stopped here, so
// it goes on to the root, which hides the selection; the indices are kept.
void ArenaMainView::OnClickArenaBut(const char* order)
{
    const std::string_view type = order;
    const auto body = teamFields();
    body.set("nowselect", nowSelectIndex);
    const auto opponent = nowSelectUserIndex ? list(rankuserData)[*nowSelectUserIndex] : Value();
    // Orders aimed at an opponent are dropped if none is selected. The others need no opponent and
    // go on.
    if (!opponent && (type == ETArena::fightuser || type == ETArena::checkuser || type == ETArena::despise))
        return;

    if (type == ETArena::fightuser) {
        // A fight needs at least one general in service; otherwise the player gets a message and
        // no order is sent.
        if (!body["mygens"].size())
            return arena::getInstance().AddMsg(LanguageInfo::text("arena_onegenatleast"));
        body.set("jjcNum", node["jjcNum"].toInt());
        body.set("fightUID", opponent["id"]);
        // The rank goes out as it stands in the list, one less than the tile shows.
        body.set("fightRank", opponent["rank"]);
    } else if (type == ETArena::checkuser) {
        body.set("checkUser", opponent);
    } else if (type == ETArena::despise) {
        body.set("targetUID", opponent["id"]);
    } else if (type == ETArena::removefail) {
        // Whole minutes, rounded down: 150 seconds give 2, and 59 give 0.
        body.set("failtime", ArenaRules::secondsLeft(node["jjcTime"], ArenaConstInfo::failtimeCountdown) / 60);
    }
    DispatchArenaEvent(order, body);
}

}
