#pragma once

#include "app/CUi.h"

namespace game {

/** An empty screen: the attack wizard asks its questions on the map and in the list of generals. */
class FightHandle final : public CUi {
public:
    static FightHandle& getInstance() { return single<FightHandle>(); }
};

}
