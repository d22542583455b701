#pragma once

#include "BasePlayer.h"

namespace game {

/** Where the game's modules find the engine. */
class BPSingletonClass final : public Object {
public:
    static BPSingletonClass& getInstance() { return single<BPSingletonClass>(); }

    Ref<BasePlayer> basePlayer; // from the start of the game

private:
    OnlyOne<BPSingletonClass> onlyOne { "BPSingletonClass is singleton!" };
};

}
