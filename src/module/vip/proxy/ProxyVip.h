#pragma once

#include "app/CProxy.h"

namespace game {

/** Fetches the player's payments. */
class ProxyVip final : public CProxy {
public:
    void GetVipData();

private:
    void postPayments(const Value& reply);
};

}
