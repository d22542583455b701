#pragma once

#include "app/ISwitch.h"
#include "runtime/core/App.h"

namespace game {

/** Which activities show when the screen opens next. */
class switchChallenge final : public ISwitch {
public:
    static switchChallenge& getInstance() { return single<switchChallenge>(); }

    std::string cityID; // the key of the city whose activities show
    bool showGroup = false; // only those of the guilds show

    /** Keeps the city. */
    void clearStyle() override { showGroup = false; }

private:
    OnlyOne<switchChallenge> onlyOne { "switchChallenge Singleton already constructed!" };
};

}
