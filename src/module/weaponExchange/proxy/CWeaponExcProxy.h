#pragma once

#include "app/CProxy.h"

namespace game {

/** Sends an exchange or an upgrade, and shows the reply's message. */
class CWeaponExcProxy final : public CProxy {
public:
    static constexpr int exchangeType = 48, upgradeType = 49;

    void LoadActivePhp(int index, int atype);

private:
    void onReply(const Value& reply);
};

}
