/*
 * Rewards, promotes, dismisses and trains the lord's own generals. The handlers check the
 * general's state, charge the lord and write the result under the general's path, with loyalty
 * going through changeLoyalty. A dismissed general leaves the lord's generals altogether and is
 * stored under "8.backG", where the handlers in market.cpp look for him.
 */
#include "app/BusinessType.h"
#include "server/Generals.h"
#include "server/Orders.h"

namespace sandbox {

namespace {

// Puts both kinds of cost on one scale for the loyalty gains: -9 counts as 9000, while 500 stays
// 500.
int copperWorthOf(int cost) { return cost < 0 ? -cost * 1000 : cost; }

void rewardGeneral(Call& call)
{
    const auto gid = call.info["gid"];
    const int money = offered(call.info["money"], list({ 200, 500, 1000, -9 }));
    require(call.lord.ownGeneral(gid)["loyalty"].toInt() < 100, "此人已经忠心耿耿");
    call.lord.pay(Goods::ofCost(money));
    // The gain comes from a formula in the tables, fed with the copper worth, so that a negative
    // cost weighs as its thousands.
    const int gain = evaluateWork(call.world, "w31.get20", { { "opt", copperWorthOf(money) } });
    tipOnRow(call, gid, "谢主公赏赐！忠诚升为" + std::to_string(changeLoyalty(call.lord, gid, gain)));
}

void holdBanquet(Call& call)
{
    constexpr int copperOfPoint = 5000;
    const int money = offered(call.info["money"], call.world.pubinfo()["awardAllMoneyArr"]);
    call.lord.pay(Goods::ofCost(money));
    // Whole points only: 12000 copper gives 2, and a cost of -20 counts as 20000 and gives 4.
    const int gain = copperWorthOf(money) / copperOfPoint;
    bool hasEffect = false;
    // Generals at 100 are passed over. If all are, the banquet is refused below.
    for (const auto& [key, general] : call.lord.ownGenerals())
        if (general["loyalty"].toInt() < 100) {
            changeLoyalty(call.lord, key, gain);
            hasEffect = true;
        }
    require(hasEffect, "群臣都已忠心耿耿");
    call.say("宾主尽欢，群臣的忠诚提高了" + std::to_string(gain) + "点");
}

void raiseRank(Call& call)
{
    constexpr int freeOfCharge = 14;
    auto& lord = call.lord;
    const auto gid = call.info["gid"], general = lord.ownGeneral(gid), ranks = call.world.tables["postConProp"];
    const int rank = call.info["post"].toInt();
    // Ranks may be skipped: a general of rank 1 can go straight to 4 if he meets the conditions of
    // 4, and he then pays only for that one.
    require(ranks["needMer"].has(rank) && rank > general["post"].toInt(), "没有更高的官职可封");
    require(general["mer"].toInt() >= ranks["needMer"][rank].toInt(), "功勋不足，还不能封官");
    require(
        rank <= game::highestEarlyRank || (lord.chapter() > 0 && general["level"].toInt() >= game::levelOfHighRanks),
        "现在还不能封这样高的官职");
    if (lord.privilege(freeOfCharge) == 0)
        lord.pay({ .copper = ranks["needGameMoney"][rank].toInt(), .food = ranks["needFoods"][rank].toInt() });
    const auto lives = call.world.pubinfo()["offMaxLife"]; // sets of generals add to them
    // Adds the difference between the two ranks, so that other bonuses survive: with 3 lives for
    // the old rank and 5 for the new, 2 are added. The old rank is needed here, so this comes
    // before the new one is set.
    lord.add(generalPath(gid) + ".maxLife", lives[rank].toInt() - lives[general["post"].toInt()].toInt());
    lord.set(generalPath(gid) + ".post", rank);
    tipOnRow(call, gid, "受封" + ranks[keyOf("pt", call.world.general(general["id"])["gtype"])][rank].toText());
}

/** The general's equipment goes to the bag, and the general can be bought back on the market. */
void stepDown(Call& call)
{
    auto& lord = call.lord;
    const auto gid = call.info["gid"], city = lord.idleGeneral(gid)["cityID"];
    const auto isThere = [&](const Field& general) { return general.value["cityID"] == city; };
    // The general who is leaving is still counted, hence more than one.
    require(std::ranges::count_if(lord.ownGenerals(), isThere) > 1, "城中至少要留下一名武将");
    lord.pay(Goods::ofCost(call.world.pubinfo()["downManMoney"].toInt()));
    const auto general = lord.removeGeneral(gid);
    returnEquipment(lord, general);
    // A lockEndTime of 0 stands for no lock, so other lords may buy him at once.
    merge(general, record({ { "isAtt", 0 }, { "lockEndTime", 0 } }));
    // Must be the same path that releasedPath builds in market.cpp.
    lord.set("8.backG." + keyOf("g", gid), general);
    call.say(nameOf(call.world, general) + "已经下野");
}

/** The client sends the new attribute values. For ingots, each point counts twice, so fewer may reach the limits. */
void spendFreePoints(Call& call)
{
    constexpr int rebate = 10;
    // The order must match the client's "ability" list, which is read by position.
    constexpr std::pair<const char*, const char*> figures[] { { "attack", "maxgongjiOri" },
        { "defense", "maxfangyuOri" }, { "speed", "maxsuduOri" } };
    auto& lord = call.lord;
    const auto gid = call.info["gid"], general = lord.ownGeneral(gid), pubinfo = call.world.pubinfo();
    const auto most = attributeLimits(call.world, general);
    const int worth = call.info["dou"].toInt() == 1 ? 2 : 1; // of a point
    const int points = general["urplus"].toInt();
    int spent = 0, gained = 0, index = 0;
    for (const auto& [figure, limit] : figures) {
        // An attribute already above its limit stays valid: 120 with a limit of 100 may be kept at
        // 120, but not raised.
        const int present = general[figure].toInt(), highest = std::max(present, most[limit].toInt());
        const int wanted = call.info["ability"][index++].toInt();
        require(wanted >= present && wanted <= highest, "属性的数值不正确");
        // With 50 present, 55 the highest, 53 wanted and double worth, the gain is min(5, 6) = 5.
        const int gain = std::min(highest - present, worth * (wanted - present));
        gained += gain;
        // Rounds up, so that a half-used point is spent: a gain of 5 at double worth costs 3
        // points.
        spent += (gain + worth - 1) / worth;
        lord.set(generalPath(gid) + '.' + figure, present + gain);
    }
    require(spent > 0 && spent <= points, "没有这么多可以分配的属性点");
    // At double worth, a gain of 1 costs a whole point, the same as without ingots. If that is all
    // there is to gain, the request is refused.
    require(worth == 1 || gained > spent, "属性将满，双倍分配没有用处");
    // Ingots are charged by units of points, at least one: with 5 points to a unit, 12 points cost
    // 2 units and 3 points cost 1.
    const int units = std::max(1, spent / pubinfo["oneLevPorps"].toInt());
    if (worth == 2)
        lord.pay({ .ingots = units * (pubinfo["douAddAbbUserMoney"].toInt() - int(lord.privilege(rebate))) });
    lord.set(generalPath(gid) + ".urplus", points - spent);
    tipOnRow(call, gid, "属性提高了");
}

const Replies personnel { {
    { game::BusinessType::Gen_Hr_Reward, &rewardGeneral },
    { game::BusinessType::BanquetMinisters, &holdBanquet },
    { game::BusinessType::Gen_Hr_Appointment, &raiseRank },
    { game::BusinessType::Gen_Hr_StepDown, &stepDown },
    { game::BusinessType::Gen_allocatedProperty, &spendFreePoints },
} };

}

}
