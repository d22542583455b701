#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** One line of the dialog that sells VIP levels. */
struct VipOffer {
    static constexpr int renewal = -1;

    int level;
    int oldPrice;
    int curPrice;

    /** In per cent. */
    int discount() const { return oldPrice == 0 ? 0 : Value((double(oldPrice) - curPrice) * 100 / oldPrice).toInt(); }
};

/** The offers, from the highest level down. A VIP is offered the levels above his own, then a renewal. */
std::vector<VipOffer> vipOffers(const Value& pubinfo, bool isVip, int level, const Value& daysLeft);

}
