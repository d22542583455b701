#pragma once

#include "app/CProxy.h"

namespace game {

/** Collects what cities have earned, and ends their upgrades. */
class ProxyMap final : public CProxy {
public:
    // `isAuto` marks a request that the player did not make, whose failure he isn't told.

    /** Collects the tax of one city, or completes its upgrade. */
    void CityUpOrGetMoney(int cityId, bool isAuto = false, bool hide = false, bool showProgress = true);
    /** Collects the tax of these cities. Ignored while an earlier call awaits its reply. */
    void CitysUpOrGetMoney(const Value& cityIds, bool isAuto = false);

private:
    void UpDataUserInfo(const Value& reply);
};

}
