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
    Point before; // where the finger was when it was told of last
    Ref<Node> target; // what it came down on, until the finger is lifted; empty when that is gone
};

/** Tells an object, and then all that hold it, of the fingers that came down on it or in it. */
struct TouchEvent : EventFlow {
    std::vector<Touch> touches; // in the order in which they came down
    Ref<Node> currentTarget; // whose handlers run now
};

}
