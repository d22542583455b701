/*
 * Counts a time down and signals each change. A start notes both the date and the running clock,
 * and every tick works out what is left from the time since then instead of subtracting one step
 * after another, so late ticks don't add up. Starting and pausing differ only in whether the tick
 * handler is registered with the app's clock.
 */
#include "ClockData.h"

#include "runtime/core/App.h"

namespace game {

Time::Time(std::uint32_t hour, std::uint32_t minute, std::uint32_t second, std::uint32_t milliSeconds)
    : hour(hour)
    , minute(minute)
    , second(second)
    , milliSeconds(milliSeconds)
{
}

std::string Time::toString() const
{
    return std::to_string(hour) + "-" + std::to_string(minute) + "-" + std::to_string(second) + "-"
        + std::to_string(milliSeconds);
}

double Time::total() const { return hour * 3600000.0 + minute * 60000.0 + second * 1000.0 + milliSeconds; }

void Time::setTotal(double milliseconds)
{
    // The fraction is dropped, and hours aren't wrapped at a day: 90061001 becomes 25 hours, 1
    // minute, 1 second and 1 millisecond.
    const auto whole = static_cast<std::uint64_t>(milliseconds);
    hour = static_cast<std::uint32_t>(whole / 3600000);
    minute = whole / 60000 % 60;
    second = whole / 1000 % 60;
    milliSeconds = whole % 1000;
}

void ClockData::setTime(const Ref<Time>& time)
{
    // The copy keeps later ticks from writing into the caller's object. Only the shown time
    // changes here; a running countdown overwrites it at its next tick.
    left = time ? time->clone() : time;
    onChange();
}

void ClockData::startCutDown(const Ref<Time>& time, int interval, bool isPaused)
{
    // Unlike setTime, this keeps the caller's own object, which is how the caller sees the time
    // run down.
    left = time ? time : make<Time>();
    total = remaining = left->total();
    startDate = app().clock.date().time;
    startMoment = app().clock.now();
    if (isPaused)
        pause();
    else
        run(interval);
    onChange();
}

void ClockData::run(int interval)
{
    if (this->interval == 0)
        this->interval = interval;
    // A restart while running must not register the tick a second time.
    if (!std::exchange(isRunning, true))
        app().clock.every(this->interval, handler(this, &ClockData::tick));
}

void ClockData::pause()
{
    isRunning = false;
    app().clock.stop(handler(this, &ClockData::tick));
}

void ClockData::tick()
{
    // Ticks come some milliseconds late; exact ones would let 5 seconds turn into 3.
    constexpr double latest = 100;
    // The date goes on while the device sleeps, but may be put back.
    double elapsed = std::max(app().clock.date().time - startDate, app().clock.now() - startMoment);
    // With 5000 in total and an interval of 1000, a tick at 1030 counts as 1000 and leaves 4000.
    // One at 1150 is too late for that and leaves 3850.
    if (const double late = std::fmod(elapsed, interval); late <= latest)
        elapsed -= late;
    // Judged by what was left before this tick, so the countdown ends at exactly 0.
    const bool isLast = remaining <= interval;
    remaining = isLast ? 0 : std::clamp(total - elapsed, 0.0, total);
    // Stopping comes before onChange, so that a listener which starts the clock anew there isn't
    // stopped again.
    if (isLast)
        pause();
    if (left)
        left->setTotal(remaining);
    onChange();
}

}
