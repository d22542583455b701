#pragma once

#include "app/CProxy.h"

namespace game {

/** Has the server make a recipe, and shows what it says to that. */
class CWeaponExcProxy final : public CProxy {
public:
    static constexpr int exchangeType = 48, upgradeType = 49;

    void LoadActivePhp(int index, int atype);

private:
    void onReply(const Value& reply);
};

}
