#pragma once

#include "game.h"
#include "runtime/core/App.h"

namespace game {

/** What the fight screen shows when it opens next. */
class switchFight final : public Object {
public:
    static switchFight& getInstance() { return single<switchFight>(); }

    bool isFightMovie = false; // a duel runs, which has music of its own
};

}
