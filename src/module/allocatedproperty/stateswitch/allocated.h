#pragma once

#include "game.h"
#include "runtime/core/App.h"

namespace game {

/**
 * The general whose free points are spent next. The opener is sent { logicName }, plus `ability` and `dou` if the
 * player has confirmed.
 */
class allocated final : public Object {
public:
    static allocated& getInstance() { return single<allocated>(); }

    std::string gid; // the general's key
    std::string parentModeName; // the opener's module
    std::string parentCommandType; // the notice that the opener is sent
    std::string parentEventType; // comes back as `logicName`

private:
    OnlyOne<allocated> onlyOne { "CUi Singleton already constructed!" };
};

}
