#pragma once

#include "BasePlayer.h"

namespace game {

/** Gives the game's modules access to the engine. */
class BPSingletonClass final : public Object {
public:
    static BPSingletonClass& getInstance() { return single<BPSingletonClass>(); }

    Ref<BasePlayer> basePlayer; // set when the game starts

private:
    OnlyOne<BPSingletonClass> onlyOne { "BPSingletonClass is singleton!" };
};

}
