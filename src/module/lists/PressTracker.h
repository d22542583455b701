#pragma once

#include "game.h"
#include "runtime/display/DisplayObject.h"

namespace game {

/** Follows one finger at a time on a screen that scrolls, and tells its taps from its drags. */
class PressTracker final : public Object {
public:
    /** A tap is told on the frame after its release, with the place of its press in the object. */
    PressTracker(DisplayObject& pressed, const Handler<Point>& onTap);

    /** The press that is under way will be no tap. */
    void stop();

private:
    void onPress(TouchEvent& event);
    void onMove(TouchEvent& event);
    void onRelease(TouchEvent& event);
    void onFrameListDraging();

    static constexpr int mouseDownOff = 20; // the square in which a tapping finger stays

    const Handler<Point> onTap;
    std::optional<int> touchPointID; // of the finger that is down
    Point mouseDownPos; // on the stage
    Point tapPoint;
    bool isMouseMove = false;
};

}
