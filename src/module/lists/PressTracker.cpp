/*
 * Follows one finger from press to release and reports a tap if it hardly moved. A press installs
 * the frame and stage handlers; onMove and onRelease only record what happened, and the next frame
 * decides. Every ending goes through stop, which removes the handlers.
 */
#include "PressTracker.h"

#include "runtime/core/App.h"
#include "runtime/display/Stage.h"

namespace game {

PressTracker::PressTracker(DisplayObject& pressed, const Handler<Point>& onTap)
    : onTap(onTap)
{
    pressed.onPress.add(handler(this, &PressTracker::onPress));
    pressed.onRemovedFromStage.add(handler(this, &PressTracker::stop)); // the screen has closed before the next frame
}

void PressTracker::onPress(TouchEvent& event)
{
    // Other fingers are ignored while one is down. A new press after the release but before the
    // frame replaces the old one, which then gives no tap.
    if (touchPointID && event.id != touchPointID)
        return;
    touchPointID = event.id;
    mouseDownPos = event.stage;
    tapPoint = event.local();
    isMouseMove = false;
    app().onFrame.add(handler(this, &PressTracker::onFrameListDraging));
    // On the way down: the finger may end on the menu bar, which lets no touch rise to the stage.
    app().stage->onMove.capture().add(handler(this, &PressTracker::onMove));
    app().stage->onRelease.capture().add(handler(this, &PressTracker::onRelease));
}

void PressTracker::onMove(TouchEvent& event)
{
    // Each axis may differ by less than 11 pixels, as 10.9 is cut to 10. Returning to the start
    // does not undo a drag.
    const auto strays = [](double distance) { return std::trunc(std::abs(distance)) > mouseDownOff / 2; };
    if (event.id == touchPointID && (strays(event.stage.x - mouseDownPos.x) || strays(event.stage.y - mouseDownPos.y)))
        isMouseMove = true;
}

void PressTracker::onRelease(TouchEvent& event)
{
    if (event.id == touchPointID)
        touchPointID.reset();
}

void PressTracker::onFrameListDraging()
{
    if (touchPointID)
        return;
    // Cleans up before onTap, which may close the screen; isMouseMove survives the call.
    stop();
    if (!isMouseMove)
        onTap(tapPoint);
}

void PressTracker::stop()
{
    touchPointID.reset();
    app().onFrame.remove(handler(this, &PressTracker::onFrameListDraging));
    app().stage->onMove.capture().remove(handler(this, &PressTracker::onMove));
    app().stage->onRelease.capture().remove(handler(this, &PressTracker::onRelease));
}

}
