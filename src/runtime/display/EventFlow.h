#pragma once

namespace rt {

/** How far an event goes: first from the top of the tree down to its target, then up again. */
struct EventFlow {
    bool capturing = false; // on the way down
    bool stopped = false; // no other object hears of it
    bool stoppedAtOnce = false; // nor do the remaining handlers of this one

    void stop() { stopped = true; }
    void stopAtOnce() { stopped = stoppedAtOnce = true; }
};

}
