/*
 * Answers requests about generals who have left their lords, and also combines generals and
 * toggles a protection flag. Such generals wait under "8.backG" in the tree of the lord they left,
 * keyed by gid. Buying moves an entry to the buyer's own generals, killing deletes it, and locking
 * stamps an end time that only other lords must wait for. The list of lords drawn at random gives
 * the client further uids to list and buy from.
 */
#include "app/BusinessType.h"
#include "server/Generals.h"
#include "server/Replies.h"

namespace sandbox {

namespace {

// From quality 3 up, a released general is priced in ingots, may be bought back free and has his
// own killing cost. Combining never draws from a quality above 4.
constexpr int lowestNobleQuality = 3, highestQuality = 4;

std::string releasedPath(const Value& gid) { return "8.backG." + keyOf("g", gid); }

/** Refuses if the general is gone, and then tells the client to fetch the list again. */
Value releasedGeneral(Call& call, const Lord& owner)
{
    const auto general = owner[releasedPath(call.info["gid"])];
    if (!general)
        call.answer(record({ { "refresh", 1 } }));
    require(general, "这名武将已经不在了");
    return general;
}

// Quality belongs to the kind of general, so it is looked up through "id" in the world's table and
// not in the lord's record.
int qualityOfGeneral(const World& world, const Value& general) { return qualityOf(world.general(general["id"])); }

/** Must match the formulas in the client's table. */
Goods priceOfReleased(const Call& call, const Value& general, bool isOwn)
{
    constexpr int rebate = 27;
    const auto pubinfo = call.world.pubinfo();
    const int quality = qualityOfGeneral(call.world, general);
    // The base cost is negated: a table value of -20, a quality cost of 50 and level 10 give 20 +
    // 50 + 20 = 90.
    const int base = -pubinfo["buyGensBasecost"].toInt() + pubinfo["buyGensQualityCost"][quality].toInt()
        + 2 * general["level"].toInt();
    // The fraction is cut off after both factors: a base of 91, bought by the owner with a
    // privilege of 0.75, gives 68.25 and so 68 ingots.
    const int ingots
        = static_cast<int>(base * (isOwn ? 1 : pubinfo["buyGensAreaDegree"].toInt()) * call.lord.privilege(rebate));
    // Below the noble qualities the same figure is charged in copper, after the rounding: 68
    // becomes 6800.
    return quality >= lowestNobleQuality ? Goods { .ingots = ingots } : Goods { .copper = 100 * ingots };
}

void listReleased(Call& call) { call.answer(call.world.knownLord(call.info["uid"])["8.backG"]); }

void drawLords(Call& call)
{
    call.lord.pay(Goods::ofCost(call.world.pubinfo()["refreshUserCost"].toInt()));
    auto others = call.world.sampleLords();
    const auto drawn = list();
    // Erasing each lord drawn prevents repeats. The loop also ends when nobody is left, so asking
    // for ten out of six gives six.
    while (std::ssize(drawn.items()) < call.info["num"].toInt() && !others.empty()) {
        const auto next = others.begin() + call.world.random.below(static_cast<int>(others.size()));
        drawn.push(*next);
        others.erase(next);
    }
    call.answer(drawn);
}

/** The city of the lord's first general; if others have lured all of them away, his first city. */
Value cityForNewcomer(const Lord& lord)
{
    if (const auto generals = lord.ownGenerals(); !generals.empty())
        return generals.front().value["cityID"];
    // Reached only when the lord has no general left.
    for (const auto& [key, city] : lord["1.citys"].fields())
        if (game::isLordsCity(city))
            return city["id"];
    refuse("主公没有城池可以安置武将");
}

void buyReleased(Call& call)
{
    auto &lord = call.lord, &owner = call.world.knownLord(call.info["uid"]);
    // Compares addresses and not uids, so knownLord has to return the very object behind call.lord
    // when the sender names himself.
    const bool isOwn = &owner == &lord;
    // The changes below are made to this copy, not to the entry in the owner's list.
    const auto general = copyOf(releasedGeneral(call, owner));
    // A lock keeps out other lords only; the owner may buy back while it runs.
    require(isOwn || hasCome(general["lockEndTime"]), "这名武将已被锁定");
    // The free way is for the owner and noble generals. With a limit of 2, counts 0 and 1 pass and
    // 2 is refused.
    if (call.info["free"].toInt()) {
        require(isOwn && qualityOfGeneral(call.world, general) >= lowestNobleQuality, "这名武将不能免费招魂");
        require(lord["0.analytics.buyGensFreeTimes"].toInt() < call.world.pubinfo()["maxFreeBuyGensTimes"].toInt(),
            "免费次数已经用完");
        lord.add("0.analytics.buyGensFreeTimes", 1);
    } else {
        lord.pay(priceOfReleased(call, general, isOwn));
    }
    owner.remove(releasedPath(call.info["gid"]));
    general.erase("lockEndTime");
    // The city is chosen before addGeneral, so the newcomer can't be taken for the lord's first
    // general.
    merge(general, record({ { "life", 1 }, { "cityID", cityForNewcomer(lord) } }));
    lord.addGeneral(general);
    call.say(nameOf(call.world, general) + "已来到主公麾下");
}

void killReleased(Call& call)
{
    const auto general = releasedGeneral(call, call.lord);
    const bool isNoble = qualityOfGeneral(call.world, general) >= lowestNobleQuality;
    call.lord.pay(
        Goods::ofCost(call.world.pubinfo()[isNoble ? "buyGensKillGenCost" : "buyGensKillGenCost_low"].toInt()));
    call.lord.remove(releasedPath(call.info["gid"]));
    call.say(nameOf(call.world, general) + "已被斩杀");
}

void lockReleased(Call& call)
{
    const auto choice = call.world.pubinfo()["buyGensLockGen"][call.info["type"].toInt()];
    // A running lock can't be prolonged, and an unknown type finds no choice.
    require(hasCome(releasedGeneral(call, call.lord)["lockEndTime"]) && choice, "不能这样锁定这名武将");
    // A choice holds the cost first and the number of days second.
    call.lord.pay(Goods::ofCost(choice[0].toInt()));
    call.lord.set(releasedPath(call.info["gid"]) + ".lockEndTime", now() + choice[1].toInt() * day);
}

/** Removes the general permanently, and puts the equipment into the bag. */
Value consumeGeneral(Lord& lord, const Value& gid, int quality)
{
    // Checked before the removal below, so a general who is not idle or has the wrong quality
    // stays with the lord.
    require(qualityOfGeneral(lord.world, lord.idleGeneral(gid)) == quality, "武将的品质不符");
    const auto general = lord.removeGeneral(gid);
    returnEquipment(lord, general);
    return general;
}

void combineGenerals(Call& call)
{
    constexpr int wine = 13, starCharm = 27;
    auto& lord = call.lord;
    auto& world = call.world;
    // The first general sets the quality that the second must share.
    const int quality = qualityOfGeneral(world, lord.ownGeneral(call.info["gid0"]));
    const auto first = consumeGeneral(lord, call.info["gid0"], quality),
               second = consumeGeneral(lord, call.info["gid1"], quality);
    // Below quality 2 it is enough that both rows agree in "x"; from 2 up, both must be the same
    // general.
    require(
        quality < 2 ? world.general(first["id"])["x"] == world.general(second["id"])["x"] : first["id"] == second["id"],
        "这两名武将不能合成");
    lord.pay(Goods::ofCost(world.pubinfo()["combineGensCfg"][quality]["cost"].toInt()));
    const auto gifts = record({ { keyOf("prop", wine), 1 + quality } });
    // The two victims are optional and must be one quality lower. Each adds one star charm, while
    // the wine depends on quality alone: quality 2 gives three.
    for (const auto* victim : { "gid2", "gid3" })
        if (call.info[victim] && consumeGeneral(lord, call.info[victim], quality - 1))
            gifts.set(keyOf("prop", starCharm), gifts[keyOf("prop", starCharm)].toInt() + 1);
    for (const auto& [id, count] : gifts.fields())
        lord.giveProps(id, count.toInt());

    // Quality 2 draws from the list of quality 3; quality 4 draws from its own list again.
    const auto better = world.sample["qualities"][std::min(quality + 1, highestQuality)];
    const auto general = makeGeneral(
        world, better[world.random.below(static_cast<int>(better.size()))].toInt(), 0, first["cityID"].toInt());
    // The answer is read back through the key that addGeneral returns, so the client gets the
    // general as the lord now holds him.
    call.answer(record({ { "newGen", lord.general(lord.addGeneral(general)) }, { "getprop", gifts } }));
}

void switchProtection(Call& call)
{
    constexpr int protectionPrivilege = 46;
    require(call.lord.privilege(protectionPrivilege) == 1, "贵宾等级不够");
    call.lord.set("2.noProtectGens", call.lord["2.noProtectGens"].toInt() ? 0 : 1);
}

const Replies market { {
    { game::BusinessType::necromancy_getdata, &listReleased },
    { game::BusinessType::necromancy_rand, &drawLords },
    { game::BusinessType::necromancy_buy, &buyReleased },
    { game::BusinessType::necromancy_kill, &killReleased },
    { game::BusinessType::necromancy_lock, &lockReleased },
    { game::BusinessType::CombineGenerals, &combineGenerals },
    { game::BusinessType::SwitchGenProtection, &switchProtection },
} };

}

}
