#pragma once

#include "ViewContain.h"

#include <optional>

namespace game {

/**
 * Ignores the second tap of a double tap whose first tap has opened or closed a screen: nobody can have meant what came
 * to lie there. Only on 返回, in the corner of all windows, both count, as the player may go back twice.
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
    /**
     * A message has come up or was answered: the second tap of a double tap neither closes the next one unread nor
     * reaches the window below.
     */
    void skipSecondTap() { skipsSecondTap = true; }

private:
    struct Press {
        double time = 0;
        Point at;
        Ref<DisplayObject> screen; // null for the cities, which lie below the display tree
        bool hitsWindow = false;
    };

    void onPress(TouchEvent& touch);
    void stopStray(TouchEvent& touch);

    Press last;
    bool isWaiting = false;
    bool skipsSecondTap = false;
    std::optional<int> strayFinger;
};

}
