#pragma once

#include "runtime/core/EventSignal.h"
#include "runtime/display/EventFlow.h"
#include "runtime/display/Geometry.h"

namespace rt {

class DisplayObject;

/** One event of a touch. It travels down to the touched object, and up again to the stage. */
struct TouchEvent : EventFlow {
    TouchEvent(const Ref<DisplayObject>& target, Point stage, int id = 0)
        : target(target)
        , stage(stage)
        , id(id)
    {
    }

    Ref<DisplayObject> target;
    Ref<DisplayObject> currentTarget; // whose handlers run now
    Point stage;
    int id; // of the finger; the mouse and the first finger are 0

    /** The point in the current target's coordinates. */
    Point local() const;
};

using TouchSignal = EventSignal<TouchEvent>;

}
