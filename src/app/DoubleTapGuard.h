#pragma once

#include "ViewContain.h"

#include <optional>

namespace game {

/**
 * Ignores the second tap of a double tap whose first tap has opened or closed something over the map: nobody can have
 * meant what came to lie there. Between two windows both count, as when the player goes back twice.
 */
class DoubleTapGuard final : public Object {
public:
    DoubleTapGuard();

    /** The next tap counts, wherever it goes. */
    void forget() { last = {}; }
    /**
     * A question has come up, or a button under the finger: quick taps at one place don't reach it, not even between
     * windows, until they pause.
     */
    void waitForPause() { isWaiting = true; }
    /** A message has come up: the second tap of a double tap doesn't close it unread. */
    void skipSecondTap() { skipsSecondTap = true; }

private:
    struct Press {
        double time = 0;
        Point at;
        Ref<ViewContain> layer; // null before the first press

        bool hitsWindow() const { return layer && layer->row.isClean; }
    };

    void onPress(TouchEvent& touch);
    void stopStray(TouchEvent& touch);

    Press last;
    bool isWaiting = false;
    bool skipsSecondTap = false;
    std::optional<int> strayFinger;
};

}
