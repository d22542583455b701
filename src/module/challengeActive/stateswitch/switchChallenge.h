#pragma once

#include "game.h"
#include "runtime/core/App.h"

namespace game {

class switchChallenge final : public Object {
public:
    static switchChallenge& getInstance() { return single<switchChallenge>(); }
    std::string cityID; // the key of the city whose activities show
    bool showGroup = false; // only those of the guilds show
};

}
