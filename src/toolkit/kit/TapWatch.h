#pragma once

#include "game.h"
#include "runtime/core/App.h"

namespace game::kit {

/** Tells whether the touch that has just ended was a tap or the end of a drag, for what can be scrolled. */
class TapWatch final : public Object {
public:
    static TapWatch& getInstance() { return single<TapWatch>(); }

    TapWatch();

    bool isDrag() const { return std::abs(moved) > 8; }

private:
    void onPress(TouchEvent& event) { startY = event.stage.y; }
    void onRelease(TouchEvent& event) { moved = event.stage.y - startY; }

    double startY = 0;
    double moved = 0;
};

}
