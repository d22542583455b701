#pragma once

#include "game.h"
#include "runtime/core/App.h"

namespace game {

/** Detects two fingers that move together anywhere on the stage. */
class PinchTracker final : public Object {
public:
    /** The handler is called in every frame in which the fingers are close, until the gesture has lasted too long. */
    explicit PinchTracker(const Handler<>& onPinch);

private:
    struct Touch {
        int id;
        Point at;
        bool hasMoved = false;
    };

    void onPress(TouchEvent& event);
    void onMove(TouchEvent& event);
    void onRelease(TouchEvent& event);
    void onFrame();
    double squaredDistance() const;

    Handler<> onPinch;
    std::vector<Touch> touches; // two at most
    bool isMoving = false; // both fingers are down, and at least one has moved
    double startDistance = 0; // squared
    int frames = 0; // since the fingers began to move
};

}
