#include "DoubleTapGuard.h"

#include "View.h"

#include <cmath>

namespace game {

namespace {

/** A touch that hits nothing in the display tree goes to the cities below it. */
Ref<ViewContain> layerOf(const Ref<DisplayObject>& touched)
{
    for (auto* object = touched.get(); object; object = object->parent())
        if (auto* layer = dynamic_cast<ViewContain*>(object))
            return Ref<ViewContain>(layer);
    return Ref<ViewContain>(&View::getInstance().getContainByName("map"));
}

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
    const auto former = std::exchange(last, { app().clock.now(), touch.stage, layerOf(touch.target) });
    const bool isDouble = last.time < former.time + longestPause
        && std::hypot(last.at.x - former.at.x, last.at.y - former.at.y) < farthest;
    isWaiting = isWaiting && isDouble;
    const bool isSkipped = std::exchange(skipsSecondTap, false) && isDouble;
    if (isWaiting || isSkipped
        || (isDouble && last.layer != former.layer && !(last.hitsWindow() && former.hitsWindow())))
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
