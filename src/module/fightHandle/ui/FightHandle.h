#pragma once

#include "app/CUi.h"

namespace game {

/** The attack wizard shows nothing itself: it asks through the map and the list of generals. */
class FightHandle final : public CUi {
public:
    static FightHandle& getInstance() { return single<FightHandle>(); }
};

}
