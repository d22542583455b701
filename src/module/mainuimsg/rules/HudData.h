#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** The data that the HUD shows. Updates are merged in place, so these records are always current. */
struct HudData {
    Value player;
    Value profile;
    Value cities;
    Value pubinfo;
    Value missions; // of new players

    bool isComplete() const { return player && profile && pubinfo && missions; }
};

}
