#pragma once

#include "game.h"
#include "runtime/data/Value.h"

/** Default data for when the server has sent none. Each call reads its file in "res/duel" again. */
namespace game::DuelDefaults {

/** A practice duel, four against four. */
Value warObj();
Value pubinfo();
Value fightParObj();

}
