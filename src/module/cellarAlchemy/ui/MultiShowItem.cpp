/*
 * Draws one row and runs its two time-driven displays, the countdown and the sequence of status
 * texts. Both finish with an event instead of changing the row's content themselves, and the owner
 * answers by filling the row again. The four button groups differ only in their event type, place
 * and tap width.
 */
#include "MultiShowItem.h"

#include "CellarAlchemyUIConfig.h"
#include "module/cellarAlchemy/constInfo/CellarAlchemyNames.h"
#include "toolkit/MainFont.h"
#include "toolkit/placed.h"

namespace game {

namespace {

/** A row is as wide as the stage, and its parts are positioned at fractions of that width. */
double acrossRow(double share) { return std::floor(ConstInfo::getInstance().STAGEW * share); }

}

MultiShowItem::MultiShowItem()
{
    // Stretched over the entire row and added first, so taps between the texts and buttons still
    // hit the row without covering those parts.
    const auto touchArea = make<Bitmap>(make<Picture>(1, 1));
    DisplayUtils::cover(*touchArea, { 0, 0, acrossRow(1), HEIGHT });
    add(touchArea);
    add(ornament("CPublic_linew", { 0, HEIGHT, acrossRow(1), 2 }));
    add(placed(icon, { acrossRow(0.073), 10 }));
    level = addText(0.11, 30, 18);
    cityName = addText(0.17, 15, 24);
    state = addText(0.33, 15, 24);
    year = addGroup(CellarAlchemyEventType::selectYear, 0.46, 15);
    variety = addGroup(CellarAlchemyEventType::selectVariety, 0.61, 15);
    upgrade = addGroup(CellarAlchemyEventType::clickUpdate, 0.05, 10, 70);
    action = addGroup(CellarAlchemyEventType::clickButton, 0.81, 15);
}

Ref<TextField> MultiShowItem::addText(double share, double top, double size)
{
    const auto field = placed(make<TextField>(), { acrossRow(share), top });
    field->format = mainFormat(size);
    field->mouseEnabled = false;
    add(field);
    return field;
}

Ref<MultiButtonItem> MultiShowItem::addGroup(const char* kind, double share, double top, double moreWidth)
{
    const auto group = placed(make<MultiButtonItem>(kind, HEIGHT, moreWidth), { acrossRow(share), top });
    add(group);
    return group;
}

void MultiShowItem::setUpgrade(bool isShown)
{
    upgrade->setConfig(isShown ? std::optional(CellarAlchemyUIConfig::UpdateButtonConfig()) : std::nullopt);
}

void MultiShowItem::hideButtons()
{
    for (const auto& group : { year, variety, upgrade, action })
        group->setConfig({});
}

void MultiShowItem::setCountdown(double milliseconds)
{
    if (milliseconds < 0) {
        DisplayUtils::removeFromParent(clock);
        return;
    }
    if (!clock)
        makeClock();
    // Added before restart, because a time that is already over can end the clock at once; adding
    // it afterwards would bring back the clock that onTimeUp has just removed.
    add(clock);
    const auto time = make<Time>();
    time->setTotal(milliseconds);
    clock->restart(time);
}

void MultiShowItem::makeClock()
{
    // The place is computed once, from the width of the state text at that moment, so setState has
    // to come before the first setCountdown.
    clock = placed(make<Countdown>(make<ClockData>()), { state->x + state->textWidth() - 30, state->y - 10 });
    clock->setShowHour_(true);
    clock->Init(mainFormat(24, 0x999999), false);
    clock->addEventListener(Countdown::TIMEUP, handler(this, &MultiShowItem::onTimeUp));
}

void MultiShowItem::onTimeUp()
{
    // Removed before the event goes out, so a listener may show the clock again.
    clock->removeFromParent();
    dispatchEvent(Event(COUNTEND));
}

void MultiShowItem::setTimerText(const std::vector<std::string>& texts)
{
    if (texts.empty()) {
        ResetTimer();
        return;
    }
    // Replaces what is left of an earlier sequence. With two texts, the first shows at once, the
    // second after 2000 ms, and the tick at 4000 ms finds the queue empty and sends TIMEREND.
    statusTexts.assign(texts.begin(), texts.end());
    showNextText();
    if (!std::exchange(isTimerRunning, true))
        app().clock.every(2000, handler(this, &MultiShowItem::showNextText));
}

void MultiShowItem::showNextText()
{
    if (statusTexts.empty()) {
        // The timer stops before the event, because a listener may start a new sequence, which a
        // later reset would stop.
        ResetTimer();
        dispatchEvent(Event(TIMEREND));
        return;
    }
    setState(statusTexts.front());
    statusTexts.pop_front();
}

void MultiShowItem::ResetTimer()
{
    if (std::exchange(isTimerRunning, false))
        app().clock.stop(handler(this, &MultiShowItem::showNextText));
}

}
