#include "CityTimer.h"

#include "toolkit/MainFont.h"

namespace game {

CityTimer::CityTimer(double textSize, bool hasHourglass)
    : textSize(textSize)
    , hasHourglass(hasHourglass)
{
    mouseEnabled = mouseChildren = false;
}

/** Each start makes a new clock and view, so the previous city's timer can neither show nor fire. */
void CityTimer::start(int seconds, bool isPaused)
{
    stop();
    const auto clock = make<ClockData>();
    const auto view = make<Countdown>(clock);
    view->setShowHour_(true);
    view->Init(mainFormat(textSize), hasHourglass, hasHourglass);
    view->addEventListener(Countdown::TIMEUP, handler(this, &CityTimer::onTimeUp, Weak<Countdown>(view.get())));
    add(view);
    clock->startCutDown(Time::ofSeconds(std::max(seconds, 0)), 1000, isPaused);
}

void CityTimer::onTimeUp(const Weak<Countdown>& view)
{
    if (view.lock()->parent())
        onZero();
}

}
