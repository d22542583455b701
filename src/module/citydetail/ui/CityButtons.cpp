/*
 * Offers the actions that fit the shown city and runs its countdown. The constructor makes every
 * button once; show then stores the city and only changes visibility, tints, labels and the timer.
 * Taps leave through two handlers: the button beside the countdown reports its current name to
 * onTimerAction, the others report to onAction. When the timer reaches zero, RefreshButtonFun runs
 * again and turns that button into the one that finishes the work or collects the tax.
 */
#include "CityButtons.h"

#include "app/LanguageInfo.h"
#include "toolkit/Tints.h"
#include "toolkit/placed.h"
#include "words/words.h"

namespace game {

namespace {

constexpr Point cornerButtonPlace { 840, 0 };
constexpr Rectangle taxTimerArea { 270, 4, 170, 48 }, upgradeTimerArea { 645, 4, 180, 48 };

struct CityAction {
    enum Look { red, blue, withArrow };

    const char* label;
    const char* name;
    Look look;
    // Asked again at every show, so it must depend on nothing but the city passed in and the
    // global state. A lambda without captures is needed for the conversion to this pointer.
    bool (*isOffered)(const ShownCity&);
};

// The order here is the order of the buttons in the row. Two entries share the action fightOthers
// and differ in label and condition.
constexpr CityAction cityDetailButtonConfig[] {
    { "cityDetailLabel1", ETCityDetail::showAllGens, CityAction::red, [](const ShownCity&) { return true; } },
    { "cityDetailLabelMultiMove", ETCityDetail::multiMove, CityAction::blue,
        [](const ShownCity& it) { return it.showMyCityDetail(); } },
    { "cityDetailLabel2", ETCityDetail::setDefense, CityAction::blue,
        [](const ShownCity& it) { return it.showMyCityDetail(); } },
    { "cityDetailLabel4", ETCityDetail::fight, CityAction::withArrow,
        [](const ShownCity& it) { return it.showMyCityDetail(); } },
    { "cityDetailLabel5", ETCityDetail::diebao, CityAction::red,
        [](const ShownCity& it) { return !it.showMyCityDetail(); } },
    { "cityDetailLabel6", ETCityDetail::plunder, CityAction::withArrow,
        [](const ShownCity&) { return !isOwnWorld(); } },
    { "cityDetailLabelGongda", ETCityDetail::fightOthers, CityAction::withArrow,
        [](const ShownCity& it) { return isOwnWorld() && isSpecialCity(it.city); } },
    { "cityDetailLabelGongzhan", ETCityDetail::fightOthers, CityAction::withArrow,
        [](const ShownCity& it) { return isOwnWorld() && kindOf(it.city) == CityKind::computers; } },
};

}

CityButtons::CityButtons(const OnAction& onAction, const OnAction& onTimerAction)
    : onAction(onAction)
    , onTimerAction(onTimerAction)
    , timerBack(BaseFun::GetObjByClassName("C_CountDownBack"))
{
    for (const auto& action : cityDetailButtonConfig) {
        actionButtons.push_back(actions->addButton(
            action.name, LanguageInfo::text(action.label), action.look == CityAction::blue ? tint::blue() : Filters()));
        if (action.look == CityAction::withArrow)
            actionButtons.back()->showObject(BaseFun::GetObjByClassName("CButtonArrow"));
    }
    actions->onChoice.add(onAction);
    add(placed(actions, { 945, 500 }));

    repair = addCornerButton(ETCityDetail::repairs, "cityDetailLabel3");
    upgrade = addCornerButton(ETCityDetail::updateCity, "cityDetailLabel7");
    speedUp->onTap.add(handler(this, &CityButtons::ClickSpeedUpButton));
    add(speedUp);
    add(timerBack);
    // The bound true tells RefreshButtonFun that the time is up; show passes false.
    timer->onZero.add(handler(this, &CityButtons::RefreshButtonFun, true));
    add(timer);
}

Ref<button> CityButtons::addCornerButton(const char* action, const char* label)
{
    const auto added = placed(make<button>(), cornerButtonPlace);
    added->name = action;
    added->setLabel(LanguageInfo::text(label));
    added->onTap.add(handler(this, &CityButtons::act, action));
    add(added);
    return added;
}

void CityButtons::show(const ShownCity& city, int secondsToFight)
{
    // Stored first because the steps below read it.
    shown = city;
    showActions();
    // This button and the upgrade button share one place. They are never visible together, since
    // an upgrade is not offered for a damaged city.
    repair->visible = city.showMyCityDetail() && city.isDamaged();
    upgrade->visible = city.offersUpgrade();
    // Comes before the countdown starts. In the other order, a timer that reported zero on
    // starting would have its button overwritten by this call.
    RefreshButtonFun(false);
    RefreshCountDown(secondsToFight);
}

void CityButtons::showActions()
{
    // Walks the buttons in step with the table, which works because the constructor made one
    // button per entry in the same order.
    auto member = actionButtons.begin();
    for (const auto& action : cityDetailButtonConfig) {
        auto& actionButton = **member++;
        actionButton.visible = action.isOffered(shown);
        // An unavailable plunder is shown pale instead of being hidden; ShownCity::refusalOf has
        // the message for it.
        if (actionButton.visible && actionButton.name == ETCityDetail::plunder)
            actionButton.setBackFilters(shown.IsCanPlunder() ? tint::green() : tint::pale());
    }
    // Has to follow the loop, as the row is laid out by which buttons are visible.
    actions->lineUp();
}

void CityButtons::RefreshCountDown(int secondsToFight)
{
    const bool isMine = shown.showMyCityDetail();
    // The player's own city has a countdown in any state. Other cities have one only while a wait
    // is given, and 0 still counts as a wait.
    timerBack->visible = isMine || secondsToFight >= 0;
    // A timer left running for the previous city could reach zero and bring up a button for this
    // one.
    if (!timerBack->visible)
        return timer->stop();
    const auto area
        = isMine && shown.city["status"].toInt() != CityStatus::collecting ? upgradeTimerArea : taxTimerArea;
    DisplayUtils::cover(*timerBack, area);
    placed(timer, { area.x + 10, area.y - 4 });
    timer->start(isMine ? shown.city["timeRe"].toInt() : secondsToFight,
        isMine && shown.city["isWar"] == 1); // a war stops the city's timer
}

void CityButtons::RefreshButtonFun(bool isTimeUp)
{
    // While an upgrade runs the button is there from the start, but a city that collects tax gets
    // it only when the time is up.
    speedUp->visible = isOwnWorld() && !isSpecialCity(shown.city) && (shown.isUpgrading() || isTimeUp);
    if (!speedUp->visible)
        return;
    // The name is what ClickSpeedUpButton sends as the action, so it must change together with the
    // label.
    const auto become = [&](const char* action, const char* label, const Filters& tint, Point place) {
        speedUp->name = action;
        speedUp->setLabel(LanguageInfo::text(label));
        speedUp->setBackFilters(tint);
        placed(speedUp, place);
    };
    // The tax button stands right of its countdown, at 270 + 170 + 15 = 455. The two upgrade
    // buttons use the corner, where the upgrade button stands at other times.
    if (!shown.isUpgrading())
        become(
            ETCityDetail::getTax, "cityDetail_gettax", tint::green(), { taxTimerArea.x + taxTimerArea.width + 15, 0 });
    else if (isTimeUp)
        become(ETCityDetail::workOver, "cityDetail_jiaoling", {}, cornerButtonPlace);
    else
        become(ETCityDetail::updateSpeedUp, "cityDetail_updateSpeedUp", {}, cornerButtonPlace);
}

}
