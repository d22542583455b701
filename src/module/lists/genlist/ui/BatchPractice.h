#pragma once

#include "game.h"
#include "runtime/display/Sprite.h"

namespace game {

/** A bar at the bottom of the screen, on which the player picks the work for many generals at once. */
class BatchPractice final : public Sprite {
public:
    static constexpr int cancelled = -1;
    enum ShowType { forBoth = -1, forOfficers, forOfficials };

    /** The callback gets the work type, or `cancelled` for a tap outside the buttons. */
    BatchPractice(ShowType showType, const Handler<int>& selectCallBack);

private:
    void choose(int workType, TouchEvent& event);

    const Handler<int> selectCallBack;
};

}
