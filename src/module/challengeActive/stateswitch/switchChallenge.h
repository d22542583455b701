#pragma once

#include "app/ISwitch.h"
#include "runtime/core/App.h"

namespace game {

/** Which activities the screen shows when it opens next. */
class switchChallenge final : public ISwitch {
public:
    static switchChallenge& getInstance() { return single<switchChallenge>(); }

    std::string cityID; // the key of the city whose activities are shown
    bool showGroup = false; // show only the guild activities

    /** Does not reset `cityID`. */
    void clearStyle() override { showGroup = false; }

private:
    OnlyOne<switchChallenge> onlyOne { "switchChallenge Singleton already constructed!" };
};

}
