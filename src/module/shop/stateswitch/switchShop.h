#pragma once

#include "game.h"
#include "runtime/core/App.h"

namespace game {

class switchShop final : public Object {
public:
    static switchShop& getInstance() { return single<switchShop>(); }
    int moduleType = 0; // 0 the shop, 1 the player's own props
    int propType = 0;
    void clearStyle() { moduleType = propType = 0; }
};

}
