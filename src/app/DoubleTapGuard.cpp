#include "DoubleTapGuard.h"

#include "View.h"

#include <cmath>

namespace game {

namespace {

/** The part of the stage where every window has its 返回. */
constexpr Point returnCorner { 120, 60 };

bool areClose(Point one, Point other)
{
    constexpr double farthest = 20;
    return std::hypot(one.x - other.x, one.y - other.y) < farthest;
}

bool hearsTouches(const DisplayObject& object)
{
    return object.onPress.isHeard() || object.onRelease.isHeard() || object.onTap.isHeard();
}

}

DoubleTapGuard::DoubleTapGuard()
    : frameTime(app().clock.now())
{
    // At the stage, to guard the cities too.
    auto& stage = *app().stage;
    stage.onPress.capture().add(handler(this, &DoubleTapGuard::onPress));
    stage.onRelease.capture().add(handler(this, &DoubleTapGuard::onRelease));
    for (auto* signal : { &stage.onMove, &stage.onRelease, &stage.onTap })
        signal->capture().add(handler(this, &DoubleTapGuard::stopStray));
    app().onFrame.add(handler(this, &DoubleTapGuard::onFrame));
}

void DoubleTapGuard::onPress(TouchEvent& touch)
{
    constexpr double longestPause = 300; // milliseconds
    const auto former = std::exchange(last, { app().clock.now(), touch.stage });
    for (auto* object = touch.target.get(); object; object = object->parent()) {
        if (!last.hit && hearsTouches(*object))
            last.hit = Ref<DisplayObject>(object);
        if (const auto* layer = dynamic_cast<ViewContain*>(object))
            last.isInWindow = layer->row.isClean;
    }
    const bool isDouble = last.time < former.time + longestPause && areClose(last.at, former.at);
    isWaiting = isWaiting && isDouble;
    const bool goesBackTwice
        = last.isInWindow && former.isInWindow && last.at.x < returnCorner.x && last.at.y < returnCorner.y;
    if (isWaiting || (isDouble && last.hit != former.hit && !goesBackTwice))
        strayFinger = touch.id;
    else if (strayFinger == touch.id)
        strayFinger.reset();
    stopStray(touch);
}

/** A swipe is no tap: whoever flings a list again and again hits another row each time. */
void DoubleTapGuard::onRelease(TouchEvent& touch)
{
    if (!areClose(touch.stage, last.at))
        forget();
}

/** A tap that comes while a large screen is being painted is heard only afterwards: that time doesn't count. */
void DoubleTapGuard::onFrame()
{
    constexpr double longestFrame = 100; // milliseconds
    const double now = app().clock.now();
    last.time += std::max(0.0, now - std::exchange(frameTime, now) - longestFrame);
}

/** The whole touch is kept back, as some buttons act at the release. */
void DoubleTapGuard::stopStray(TouchEvent& touch)
{
    if (strayFinger == touch.id)
        touch.stop();
}

}
