#pragma once

#include "ViewContain.h"

#include <optional>

namespace game {

/**
 * Lets the second tap of a double tap count only on the object that the first one has hit: nobody can have meant what
 * came to lie there since. Only on 返回, in the corner of all windows, both count, as the player may go back twice.
 */
class DoubleTapGuard final : public Object {
public:
    DoubleTapGuard();

    /** The next tap counts, wherever it goes. */
    void forget() { last = {}; }
    /** The object that was hit, or 返回, now does something else: the second tap of a double tap doesn't count. */
    void skipSecondTap() { last = { last.time, last.at }; }
    /** The same for all quick taps at one place, until they pause: the next one may do what can't be undone. */
    void waitForPause() { isWaiting = true; }

private:
    struct Press {
        double time = 0;
        Point at;
        Ref<DisplayObject> hit; // the nearest one that hears touches; for the cities, the stage
        bool isInWindow = false;
    };

    void onPress(TouchEvent& touch);
    void onRelease(TouchEvent& touch);
    void onFrame();
    void stopStray(TouchEvent& touch);

    Press last;
    bool isWaiting = false;
    std::optional<int> strayFinger;
    double frameTime; // of the last frame
};

}
