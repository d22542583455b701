#pragma once

#include "app/CProxy.h"

namespace game {

/** Collects what cities have earned, and ends their upgrades. */
class ProxyMap final : public CProxy {
public:
    /** Collects the tax of one city, or completes its upgrade. `hide` marks a request that the player did not make. */
    void CityUpOrGetMoney(int cityId, bool isAuto = false, bool hide = false, bool showProgress = true);
    /** Collects the tax of these cities. Ignored while an earlier call awaits its reply. */
    void CitysUpOrGetMoney(const Value& cityIds);

private:
    void UpDataUserInfo(const Value& reply);
};

}
