#include "server/Replies.h"

#include "app/BusinessType.h"
#include "services/Arithmetic.h"
#include "services/Utilities.h"

// A VIP level is earned permanently by payments of real money, or rented for some days with ingots.
namespace sandbox {

namespace {

constexpr auto rentEnd = "0.vipLevelEndTime";
constexpr auto levelAfterRent = "server.lastingVipLevel";

int levelOfPayments(const Lord& lord)
{
    double total = 0;
    for (const auto& pay : lord["8.pays"].items())
        total += pay["rmb"].toNumber();
    const auto costs = lord.world.pubinfo()["vipCost"].items();
    return int(std::ranges::count_if(costs, [&](const Value& cost) { return cost.toNumber() <= total; })) - 1;
}

Seconds rentPeriod(const Lord& lord) { return lord.world.pubinfo()["vipKeeyTime"].toInt() * day; }
Seconds rentLeft(const Lord& lord) { return std::max<Seconds>(0, secondsOf(lord[rentEnd]) - now()); }

/** By the two formulas of "vipFormula" whose names begin with `deal`. */
Goods priceOfLevel(const Lord& lord, const std::string& deal, int level)
{
    const auto pubinfo = lord.world.pubinfo();
    std::vector<Value> placeholders { "@a@", "@b@", "@day@" }, values { lord.vipLevel(), level, rentLeft(lord) / day };
    for (const std::string setting : { "vpd", "vipKeeyTime", "maxVipLv", "maxVipUpPct", "maxVipKeepPct" }) {
        placeholders.push_back('@' + setting + '@');
        values.push_back(pubinfo[setting]);
    }
    const auto result = [&](const char* formula) {
        return game::Arithmetic::getStrResult(
            game::BaseFun::ReplaceString(placeholders, values, pubinfo["vipFormula"][deal + formula].toText()));
    };
    return { .ingots = std::max(0, static_cast<int>(std::trunc(result("Cost")) * (1 - result("Rebate")))) };
}

void congratulate(const Call& call) { call.say("恭喜主公成为VIP" + std::to_string(call.lord.vipLevel()) + "！"); }

void rentLevel(Call& call, int level)
{
    auto& lord = call.lord;
    require(level > lord.vipLevel() && level <= call.world.pubinfo()["maxVipLv"].toInt(), "不能开通这个贵宾等级");
    lord.pay(priceOfLevel(lord, "vipLvup", level));
    if (!lord[rentEnd])
        lord.set(levelAfterRent, lord.vipLevel());
    lord.set("0.vipLevel", level);
    lord.set(rentEnd, dateOf(now() + rentPeriod(lord)));
    congratulate(call);
}

void renewRent(Call& call)
{
    auto& lord = call.lord;
    require(lord[rentEnd], "累计充值还没有达到下一个贵宾等级");
    lord.pay(priceOfLevel(lord, "vipKeep", lord.vipLevel()));
    lord.set(rentEnd, dateOf(now() + rentLeft(lord) + rentPeriod(lord)));
    call.say("贵宾的期限已经延长");
}

void setLastingLevel(Lord& lord, int level)
{
    lord.set("0.vipLevel", level);
    lord.remove(rentEnd);
    lord.remove(levelAfterRent);
}

/** Without a level in the request, grants the level that the payments have reached, or else renews the rented one. */
void handleVip(Call& call)
{
    if (call.info.has("vipLevel"))
        return rentLevel(call, call.info["vipLevel"].toInt());
    if (levelOfPayments(call.lord) <= call.lord.vipLevel())
        return renewRent(call);
    setLastingLevel(call.lord, levelOfPayments(call.lord));
    congratulate(call);
}

void endRent(Lord& lord)
{
    if (lord[rentEnd] && hasCome(lord[rentEnd]))
        setLastingLevel(lord, std::max(lord[levelAfterRent].toInt(), levelOfPayments(lord)));
}

/** Each level's text lists what it adds to the level below. */
void describePrivileges(World& world)
{
    const auto texts = record();
    for (int level = 0; level < static_cast<int>(world.pubinfo()["vipCost"].size()); ++level) {
        const int shown = std::max(level, 1);
        std::string text;
        int lines = 0;
        for (const auto& [name, privilege] : world.pubinfo()["privilegeObj"].fields()) {
            const auto ratio = privilege["ratio"][shown];
            auto line = privilege["info"].toText();
            const double number = ratio.toNumber();
            if (const auto index = line.find("[num]"); index != line.npos)
                line.replace(index, 5, number < 1 ? Value(std::round(number * 100)).toText() + "%" : ratio.toText());
            if (number > 0 && ratio != privilege["ratio"][shown - 1])
                text += std::to_string(++lines) + ". " + line + "<br>";
        }
        texts.set(keyOf("lv", level), text);
    }
    world.pubinfo().set("privilegeInfo", texts);
}

const OnWorldBegin privileges { &describePrivileges };
const OnTimePassed vipRentEnds { &endRent };
const Replies vip { { { game::BusinessType::HandleVip, &handleVip } } };

}

}
