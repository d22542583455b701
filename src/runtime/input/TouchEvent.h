#pragma once

#include "runtime/core/EventSignal.h"
#include "runtime/display/EventFlow.h"
#include "runtime/display/Geometry.h"

namespace rt {

class DisplayObject;

/** One moment of a touch, on its way down to the touched object and up again to the stage. */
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

    /** The point as the current target sees it. */
    Point local() const;
};

using TouchSignal = EventSignal<TouchEvent>;

}
