/*
 * Draws a rounded bar whose length shows how much of the content the window holds, and whose place
 * follows the scroll position. resetThumb fixes the resting place and length that setPercent
 * starts from, so it must run again when sizes change. Each setPercent makes the bar visible and
 * starts the clock that fades it.
 */
#include "IOSScrollThumb.h"

#include "runtime/core/App.h"

namespace game {

namespace {

constexpr double shownAlpha = 0.5;
constexpr double fadeStep = 0.04;
constexpr double fadeInterval = 4; // milliseconds
constexpr double scrunchFactor = 0.7; // how much the bar shrinks for each pixel of overshoot

}

IOSScrollThumb::IOSScrollThumb(const Ref<ScrollAxis>& axis, bool isHorizontal)
    : axis(axis)
    , isHorizontal(isHorizontal)
{
    alpha = 0;
    rotation = isHorizontal ? 270 : 0;
    mouseEnabled = mouseChildren = false; // a tap at the edge of a list is for its row
    add(bar);
}

void IOSScrollThumb::resetThumb(const DisplayObject& area)
{
    // Content that fits its window needs no bar.
    visible = axis->range() > 0;
    if (!visible)
        return;
    // A window of 300 on content of 1000 gives 90; on content of 5000 it would be 18, so 35 is
    // used.
    restingHeight = std::max<double>(MIN_INIT_HEIGHT, axis->window * axis->window / axis->size);
    restingPlace = isHorizontal ? Point { area.x + MARGINS, area.y + area.height() - MARGINS }
                                : Point { area.width() - (WIDTH + MARGINS), area.y + MARGINS };
    x = restingPlace.x;
    y = restingPlace.y;
    setHeight(restingHeight);
}

void IOSScrollThumb::setPercent(double percent)
{
    show();
    // With a resting length of 90, an overshoot of 50 takes off 35 and leaves 55. The length is
    // set first because the way left to travel depends on it: 300 - 4 - 90 = 206 at rest.
    setHeight(restingHeight - std::abs(axis->overshoot()) * scrunchFactor);
    const double way = (axis->window - 2 * MARGINS - length) * std::clamp(percent, 0.0, 1.0);
    (isHorizontal ? x : y) = (isHorizontal ? restingPlace.x : restingPlace.y) + way;
}

void IOSScrollThumb::setHeight(double height)
{
    // The outline is drawn again only when the length changes, which spares the work on most
    // scroll steps.
    height = std::max<double>(height, MIN_HEIGHT);
    if (height == length)
        return;
    length = height;
    constexpr double corner = WIDTH / 8.0, middle = WIDTH / 2.0;
    bar->clear();
    bar->setFill(0x000000);
    bar->moveTo({ 0, middle });
    bar->curveTo({ corner, corner }, { middle, 0 });
    bar->curveTo({ WIDTH - corner, corner }, { WIDTH, middle });
    bar->lineTo({ WIDTH, length - middle });
    bar->curveTo({ WIDTH - corner, length - corner }, { middle, length });
    bar->curveTo({ corner, length - corner }, { 0, length - middle });
    bar->close();
}

void IOSScrollThumb::show()
{
    alpha = shownAlpha;
    app().clock.every(fadeInterval, handler(this, &IOSScrollThumb::fade));
}

void IOSScrollThumb::fade()
{
    if (axis->isMoving()) // the axis ticks more slowly than the bar fades, so it would flicker
        return;
    // From 0.5 the bar is gone after 13 steps, and the clock then stops until the next show.
    alpha = std::max(0.0, alpha - fadeStep);
    if (alpha == 0)
        app().clock.stop(handler(this, &IOSScrollThumb::fade));
}

}
