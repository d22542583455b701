/*
 * Prices the VIP levels on offer. Formulas from pubinfo are filled with the present level, the
 * target and the settings, then evaluated to give the full price and the rebate.
 */
#include "vipOffers.h"

#include "services/Arithmetic.h"
#include "services/Utilities.h"

namespace game {

std::vector<VipOffer> vipOffers(const Value& pubinfo, bool isVip, int level, const Value& daysLeft)
{
    const auto offer = [&](int target, const char* costFormula, const char* rebateFormula) {
        std::vector<Value> placeholders { "@a@", "@b@", "@day@" }, values { level, target, daysLeft.toNumber() };
        for (const std::string setting : { "vpd", "vipKeeyTime", "maxVipLv", "maxVipUpPct", "maxVipKeepPct" }) {
            placeholders.push_back("@" + setting + "@");
            values.push_back(pubinfo[setting]);
        }
        const auto result = [&](const char* formula) {
            return Arithmetic::getStrResult(
                BaseFun::ReplaceString(placeholders, values, pubinfo["vipFormula"][formula].toText()));
        };
        const int oldPrice = Value(result(costFormula)).toInt();
        // The rebate is a fraction: 200 at 0.25 costs 150, and discount() gives 25.
        return VipOffer { target, oldPrice, Value(oldPrice * (1 - result(rebateFormula))).toInt() };
    };

    std::vector<VipOffer> offers;
    // A lord who is no VIP gets offers down to 1 whatever his level says; a VIP of level 3 with a
    // maximum of 5 gets 5 and 4.
    for (int target = pubinfo["maxVipLv"].toInt(); target > (isVip ? std::max(level, 0) : 0); --target)
        offers.push_back(offer(target, "vipLvupCost", "vipLvupRebate"));
    if (isVip)
        offers.push_back(offer(VipOffer::renewal, "vipKeepCost", "vipKeepRebate"));
    return offers;
}

}
