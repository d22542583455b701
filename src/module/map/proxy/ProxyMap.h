#pragma once

#include "app/CProxy.h"

namespace game {

/** Collects what cities have earned, and ends their upgrades. */
class ProxyMap final : public CProxy {
public:
    void onRegister() override;

    /** Collects the tax of one city, or ends its upgrade. A hidden request is one that the player has not made. */
    void CityUpOrGetMoney(int cityId, bool isAuto = false, bool hide = false, bool showProgress = true);
    /** Collects the tax of these cities. Nothing happens while another reply is awaited. */
    void CitysUpOrGetMoney(const Value& cityIds);

private:
    void LoadPhpOk(const Value& reply);
    void LoadPhpError() { isGetTax = false; }
    void UpDataUserInfo(const Value& updates) const;

    bool isGetTax = false;
};

}
