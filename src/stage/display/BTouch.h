#pragma once

#include "runtime/display/Geometry.h"
#include "stage/BDisplayObject.h"

namespace game {

enum class BTouchPhase { BEGAN, ENDED };

/** One finger on the GPU stage, and the node under it. Positions are pixels. */
class BTouch {
public:
    BTouch(int id, Point at, BTouchPhase phase, const Ref<BDisplayObject>& target = {});

    int id;
    BTouchPhase phase;
    double timestamp = 0; // seconds, on the clock of `BTouchProcessor`
    double pressure = 1;
    double width = 1;
    double height = 1;

    double globalX() const { return now.x; }
    double globalY() const { return now.y; }
    double previousGlobalX() const { return before.x; }
    double previousGlobalY() const { return before.y; }
    void setPosition(Point at) { before = std::exchange(now, at); }

    const Ref<BDisplayObject>& target() const { return mTarget; }
    void setTarget(const Ref<BDisplayObject>& target);
    /** The target and its ancestors. */
    const BubbleChain& bubbleChain() const { return mBubbleChain; }
    bool isTouching(const BDisplayObject& node) const;

    /** Dispatches to the target, then to its ancestors. */
    void dispatchEvent(BEvent& event) const { event.dispatch(mBubbleChain); }

private:
    Point now;
    Point before;
    Ref<BDisplayObject> mTarget;
    BubbleChain mBubbleChain;
};

}
