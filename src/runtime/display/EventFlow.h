#pragma once

namespace rt {

/** The state of an event's propagation: first from the top of the tree down to its target, then up again. */
struct EventFlow {
    bool capturing = false; // on the way down
    bool stopped = false; // it reaches no further object
    bool stoppedAtOnce = false; // nor the remaining handlers of this object

    void stop() { stopped = true; }
    void stopAtOnce() { stopped = stoppedAtOnce = true; }
};

}
