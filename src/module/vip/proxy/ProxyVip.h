#pragma once

#include "app/CProxy.h"

namespace game {

/** Fetches what the player has paid. */
class ProxyVip final : public CProxy {
public:
    void GetVipData();

private:
    void tell(const Value& reply);
};

}
