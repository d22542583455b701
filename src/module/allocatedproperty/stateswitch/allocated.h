#pragma once

#include "game.h"
#include "runtime/core/App.h"

namespace game {

/** Whose free points are spent next. The opener hears { logicName }, with `ability` and `dou` when they were. */
class allocated final : public Object {
public:
    static allocated& getInstance() { return single<allocated>(); }

    std::string gid; // his key
    std::string parentModeName; // the opener's module
    std::string parentCommandType; // its notice
    std::string parentEventType; // comes back as `logicName`

private:
    OnlyOne<allocated> onlyOne { "CUi Singleton already constructed!" };
};

}
