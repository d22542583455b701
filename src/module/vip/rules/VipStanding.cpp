/*
 * Adds up the payments, finds the level they reach, and compares it with the level the player has.
 */
#include "VipStanding.h"

#include "app/LanguageInfo.h"

namespace game {

namespace {

/** The VIP level that this total of payments reaches; -1 for none. */
int levelReached(double total, const Value& vipCost)
{
    // The top level has no upper limit, so it is tested before the ranges. With costs 0, 50 and
    // 100, a total of 50 reaches level 1, because each range includes its start and not its end.
    const int top = static_cast<int>(vipCost.size()) - 1;
    if (top >= 0 && total >= vipCost[top].toNumber())
        return top;
    for (int level = 0; level < top; ++level)
        if (vipCost[level].toNumber() <= total && total < vipCost[level + 1].toNumber())
            return level;
    return -1;
}

}

VipStanding::VipStanding(const Value& pays, const Value& vipCost, int level)
{
    for (const auto& [key, pay] : pays.fields())
        if (pay["addMoney"].toInt() != 0)
            total += pay["rmb"].toInt();
    const int top = static_cast<int>(vipCost.size()) - 1, reached = levelReached(total, vipCost);
    if (reached < 0)
        return;

    if (level < top || reached == top) {
        // With those costs, level 0 and a total of 20 give "20/50" and a hint with the missing 30
        // and level 1.
        const double cost = vipCost[level < top ? level + 1 : top].toNumber();
        progress = Value(total).toText() + '/' + Value(cost).toText();
        if (total < cost)
            hint = LanguageInfo::text("vip_chongzhi1") + Value(cost - total).toText()
                + LanguageInfo::text("vip_chongzhi2") + std::to_string(level + 1);
        else
            hint = LanguageInfo::text(level < top ? "vip_chongzhi4" : "vip_chongzhi3");
    }
    if (level == reached)
        action = Action::recharge;
    else if (level < reached)
        action = Action::uplevel;
    else if (reached < top)
        action = Action::correctLevel;
}

}
