#pragma once

#include "game.h"
#include "runtime/display/DisplayObject.h"

namespace game {

/** Tracks one finger at a time on a scrolling screen, and distinguishes taps from drags. */
class PressTracker final : public Object {
public:
    /** `onTap` is called on the frame after the release, with the press's position in `pressed`. */
    PressTracker(DisplayObject& pressed, const Handler<Point>& onTap);

private:
    void onPress(TouchEvent& event);
    void onMove(TouchEvent& event);
    void onRelease(TouchEvent& event);
    void onFrameListDraging();
    /** Cancels the current press, so that it causes no tap. */
    void stop();

    static constexpr int mouseDownOff = 20; // side of the square in which a tap must stay

    const Handler<Point> onTap;
    std::optional<int> touchPointID; // of the finger that is down
    Point mouseDownPos; // on the stage
    Point tapPoint;
    bool isMouseMove = false;
};

}
