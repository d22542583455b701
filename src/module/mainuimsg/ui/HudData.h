#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** What the HUD reads. The player's data are merged in place, so these are always the present ones. */
struct HudData {
    Value player;
    Value profile;
    Value cities;
    Value pubinfo;
    Value missions; // of new players

    bool isComplete() const { return player && profile && pubinfo && missions; }
};

}
