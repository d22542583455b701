#pragma once

#include "Node.h"
#include "runtime/display/EventFlow.h"

namespace rt::gpu {

/** A finger on the GPU stage. Points are pixels of the stage. */
struct Touch {
    enum class Phase { began, moved, stationary, ended };

    int id;
    Phase phase;
    Point at;
    Point before; // the previously reported position
    Ref<Node> target; // what it came down on, until the finger is lifted; null when that is gone
};

/** Reaches an object, and then its ancestors, with the fingers that came down on it or its descendants. */
struct TouchEvent : EventFlow {
    std::vector<Touch> touches; // in the order in which they came down
    Ref<Node> currentTarget; // whose handlers run now
};

}
