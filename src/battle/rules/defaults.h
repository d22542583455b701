#pragma once

#include "game.h"
#include "runtime/data/Value.h"

/** What a duel runs on where the server has given nothing. Each call reads its file in "res/duel" anew. */
namespace game::DuelDefaults {

/** A duel for practice, of four against four. */
Value warObj();
Value pubinfo();
Value fightParObj();

}
