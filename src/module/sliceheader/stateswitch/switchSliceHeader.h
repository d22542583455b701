#pragma once

#include "game.h"
#include "runtime/core/App.h"

namespace game {

/** The parts of the splash that play when it opens, in their order. */
class switchSliceHeader final : public Object {
public:
    enum Part { logo = 1, intro = 2, startScreen = 3 };

    static switchSliceHeader& getInstance() { return single<switchSliceHeader>(); }

    std::vector<int> type;

private:
    OnlyOne<switchSliceHeader> onlyOne { "switchSliceHeader Singleton already constructed!" };
};

}
