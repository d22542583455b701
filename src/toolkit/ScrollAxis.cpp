#include "ScrollAxis.h"

#include "runtime/core/App.h"

namespace game {

namespace {

constexpr double tick = 62.5; // milliseconds

// Pixels for each frame or tick.
constexpr double smallestFling = 3;
constexpr double momentumDefault = 2.208; // by which a fling slows down
constexpr double momentumHaste = 14.72; // by which content beyond an end is pulled back
constexpr double momentumChunk = 20; // a fling that leaves the range faster than this is braked

constexpr double almostStill = 0.1;
constexpr double stretch = 0.5; // the share of a drag beyond an end that the content doesn't follow

int signOf(double number) { return (number > 0) - (number < 0); }

}

void ScrollAxis::setOffset(double offset)
{
    this->offset = offset;
    onMove();
}

void ScrollAxis::startDrag(double from)
{
    moving = true;
    dragStart = from;
    moves[0] = moves[1] = 0;
}

void ScrollAxis::drag(double way)
{
    const double target = dragStart + way - overshoot() * stretch;
    moves[1] = std::exchange(moves[0], target - offset);
    setOffset(target);
}

void ScrollAxis::resumeDrag(double way)
{
    offset = std::clamp(dragStart + way, zero - range(), double(zero));
    dragStart = offset - way;
}

void ScrollAxis::endDrag()
{
    double fling = (moves[0] + moves[1]) / 2;
    if (std::abs(fling) < smallestFling)
        fling = 0;
    run(overshoot() == 0 ? fling : fling / 2);
}

void ScrollAxis::stop()
{
    moving = false;
    app().clock.stop(handler(this, &ScrollAxis::onTick));
}

void ScrollAxis::run(double speed)
{
    moving = true;
    this->speed = speed;
    direction = signOf(speed);
    app().clock.every(tick, handler(this, &ScrollAxis::onTick));
}

void ScrollAxis::onTick()
{
    const int end = signOf(overshoot()); // 1 beyond the start, -1 beyond the end
    if (end != 0 && speed * end > momentumChunk)
        speed /= momentumHaste;
    if (end == 0 && direction == 0)
        speed = 0;
    speed -= end == 0 ? momentumDefault * direction : momentumHaste * end;
    setOffset(offset + speed);
    if (!hasArrived(end))
        return;
    stop();
    onStop();
}

/** Snaps returning content to the end just before it would cross it. */
bool ScrollAxis::hasArrived(int end)
{
    if (end == 0)
        return speed * direction <= almostStill;
    const double limit = end > 0 ? zero : zero - range();
    if ((offset + speed - limit) * end >= 0)
        return false;
    setOffset(limit);
    return true;
}

}
