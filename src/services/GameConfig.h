#pragma once

#include "game.h"
#include "runtime/core/App.h"
#include "runtime/data/Value.h"

namespace game {

/** The game configuration that is delivered with the client. */
struct GameConfig final : Object {
    static GameConfig& getInstance() { return single<GameConfig>(); }

    Value cloudShowCity = list(); // the cities that show through the map's cloud
    Value CloudKeyCityArr = list(); // the cloud stays while the player owns only these
};

}
