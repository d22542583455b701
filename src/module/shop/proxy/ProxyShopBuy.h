#pragma once

#include "app/CProxy.h"

namespace game {

/** Buys goods for copper or ingots. */
class ProxyShopBuy final : public CProxy {
public:
    /** `saleProp` is 1 for a special offer; the three numbers after it identify the offer. */
    void buyPropsByIngot(const std::string& propsid, int num, int saleProp = 0, int isPromo = 0, int effectiveWay = 0,
        int salesPromotion = 0);

private:
    void onReply(const Value& reply);
    void notifyGuides(int neting);
};

}
