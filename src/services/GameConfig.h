#pragma once

#include "game.h"
#include "runtime/core/App.h"
#include "runtime/data/Value.h"

namespace game {

/** What the game configuration that is delivered with the client says. */
struct GameConfig final : Object {
    static GameConfig& getInstance() { return single<GameConfig>(); }

    Value cloudShowCity = list(); // the cities that show through the map's cloud
    Value CloudKeyCityArr = list(); // the cloud lies there while the player owns only these
};

}
