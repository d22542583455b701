#include "DoubleTapGuard.h"

#include "View.h"

#include <cmath>

namespace game {

namespace {

/** The part of the stage where every window has its 返回. */
constexpr Point returnCorner { 120, 60 };

}

DoubleTapGuard::DoubleTapGuard()
{
    // At the stage, to guard the cities too.
    auto& stage = *app().stage;
    stage.onPress.capture().add(handler(this, &DoubleTapGuard::onPress));
    for (auto* signal : { &stage.onMove, &stage.onRelease, &stage.onTap })
        signal->capture().add(handler(this, &DoubleTapGuard::stopStray));
}

void DoubleTapGuard::onPress(TouchEvent& touch)
{
    constexpr double longestPause = 300; // milliseconds
    constexpr double farthest = 20;
    const auto former = std::exchange(last, { app().clock.now(), touch.stage });
    for (auto* object = touch.target.get(); object; object = object->parent())
        if (const auto* layer = dynamic_cast<ViewContain*>(object->parent())) {
            last.screen = Ref<DisplayObject>(object);
            last.hitsWindow = layer->row.isClean;
        }
    const bool isDouble = last.time < former.time + longestPause
        && std::hypot(last.at.x - former.at.x, last.at.y - former.at.y) < farthest;
    isWaiting = isWaiting && isDouble;
    const bool goesBackTwice
        = last.hitsWindow && former.hitsWindow && last.at.x < returnCorner.x && last.at.y < returnCorner.y;
    const bool isMeant = !std::exchange(skipsSecondTap, false) && (last.screen == former.screen || goesBackTwice);
    if (isWaiting || (isDouble && !isMeant))
        strayFinger = touch.id;
    else if (strayFinger == touch.id)
        strayFinger.reset();
    stopStray(touch);
}

/** The whole touch is kept back, as some buttons act at the release. */
void DoubleTapGuard::stopStray(TouchEvent& touch)
{
    if (strayFinger == touch.id)
        touch.stop();
}

}
