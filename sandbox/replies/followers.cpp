// Lieutenants, deputies, wives and concubines. A follower is removed from the lord's list of generals while attached.

#include "app/BusinessType.h"
#include "server/Generals.h"
#include "server/Replies.h"

namespace sandbox {

namespace {

Value settingOf(const Call& call, const std::string& name) { return call.world.pubinfo()[name]; }

// Slots are filled from 0 without gaps, so this number is also the index of the next free slot.
int followersIn(const Call& call, const std::string& group)
{
    return call.lord.ownGeneral(call.info["gid"])[group]["liNum"].toInt();
}

bool isWoman(const Call& call, const Value& gid)
{
    return game::isWoman(call.world.general(call.lord.ownGeneral(gid)["id"]));
}

// Moves the general "ligid" out of the lord's list and into the first free slot of "gid". `slots`
// is the limit for the group, and the callers have already dealt with the cost.
void attach(Call& call, const std::string& group, int slots, const Value& leastLevel)
{
    auto& lord = call.lord;
    const auto gid = call.info["gid"], ligid = call.info["ligid"], general = lord.ownGeneral(gid);
    const int slot = followersIn(call, group);
    require(slot < slots, "已经没有空位了");
    // The stored level is one below the level that the settings speak of: a stored 9 meets a
    // requirement of 10.
    require(general["level"].toInt() + 1 >= leastLevel.toInt(), "武将的等级不够");
    require(keyOf("g", gid) != keyOf("g", ligid) && lord.idleGeneral(ligid)["cityID"] == general["cityID"],
        "只能选同城的其他武将");
    // The whole record moves to the follower's path, while the group keeps the id and a copy of
    // four figures. For slot 0, "liNum" becomes 1.
    const auto follower = lord.removeGeneral(ligid);
    lord.set(followerPath(gid, group, slot), follower);
    lord.change(generalPath(gid) + '.' + group,
        { { "liNum", slot + 1 }, { keyOf("li", slot) + "id", follower["id"] },
            { keyOf("b", slot),
                record({ { "attack", follower["attack"] }, { "defense", follower["defense"] },
                    { "speed", follower["speed"] }, { "mer", follower["mer"] } }) } });
}

/** Only the last follower can be detached, so the slots have no gaps. */
void detach(Call& call, const std::string& group, int slot)
{
    // With no followers the last slot works out as -1, which the first condition refuses.
    require(slot >= 0 && slot == followersIn(call, group) - 1, "这个位置上没有人可以解除");
    dismissFollower(call.lord, call.info["gid"], group);
}

void requireRank(const Call& call)
{
    require(call.lord.ownGeneral(call.info["gid"])["post"].toInt() >= game::lowestRankWithFollowers,
        "武官官至校尉、文官官至县长，才能任命副将和偏将");
}

void appointLieutenant(Call& call)
{
    requireRank(call);
    call.lord.pay(Goods::ofAmounts(settingOf(call, "setFujiangMoney")));
    attach(call, "lieutenant", 2, settingOf(call, "fujiangOpenLevel"));
}

void appointDeputy(Call& call)
{
    requireRank(call);
    call.lord.pay({ .copper = settingOf(call, "pianjiangNeedgameMoney").toInt(),
        .food = settingOf(call, "pianjiangNeedFood").toInt() });
    // The least level depends on how many deputies he has already: the first one uses entry 0, the
    // second entry 1.
    attach(call, "piangiang", settingOf(call, "pianjiangMaxNum").toInt(),
        settingOf(call, "pianjiangMinLevel")[followersIn(call, "piangiang")]);
}

/** `kind` is the prefix of the wedding's settings: "wife" or "smallWife". */
void wed(Call& call, const std::string& group, const std::string& kind)
{
    constexpr int rebate = 34;
    require(!isWoman(call, call.info["gid"]) && isWoman(call, call.info["ligid"]), "只有男性武将才能迎娶女将");
    // This privilege is a fraction: 0.1 turns 1000 into 900. Rounding keeps a product just below a
    // whole number from losing one. The price in ingots is not reduced.
    const auto reduced = [&](const char* cost) {
        return int(std::lround(settingOf(call, kind + cost).toInt() * (1 - call.lord.privilege(rebate))));
    };
    call.lord.pay({ .copper = reduced("NeedgameMoney"),
        .ingots = std::abs(settingOf(call, kind + "NeeduserMoney").toInt()),
        .food = reduced("NeedFood") });
    // The limit is named after `kind` but the least level after `group`, so for concubines the
    // keys are "smallWifeMaxNum" and "smallwifeMinLevel".
    attach(call, group, settingOf(call, kind + "MaxNum").toInt(), settingOf(call, group + "MinLevel"));
}

void dismissLieutenant(Call& call)
{
    constexpr int rebate = 12;
    // Here the privilege is a number of ingots, not a fraction as in wed(): a price of 50 with a
    // privilege of 20 costs 30. A privilege above the price makes it free, never negative.
    call.lord.pay(
        { .ingots = std::max(0, settingOf(call, "downassMoney").toInt() - int(call.lord.privilege(rebate))) });
    detach(call, "lieutenant", call.info["liIndex"].toInt());
}

void dismissDeputy(Call& call)
{
    call.lord.pay({ .ingots = settingOf(call, "downPjMoney").toInt() });
    detach(call, "piangiang", call.info["liIndex"].toInt());
}

// The request names no slot, so the one who came last is sent away. If there is none, the slot is
// -1 and detach() refuses.
void sendWifeAway(Call& call)
{
    const bool isConcubine = call.info["type"].toInt() == 1;
    const auto* group = isConcubine ? "smallwife" : "wife";
    call.lord.pay(Goods::ofAmounts(settingOf(call, isConcubine ? "removeSmallWifeCost" : "removeWifeCost")));
    detach(call, group, followersIn(call, group) - 1);
}

const Replies followers { {
    { game::BusinessType::Gen_Lieutenant, &appointLieutenant },
    { game::BusinessType::Gendetails_getPianjiang, &appointDeputy },
    { game::BusinessType::Gendetails_getMarried, [](Call& call) { wed(call, "wife", "wife"); } },
    { game::BusinessType::Gendetails_getSmallwife, [](Call& call) { wed(call, "smallwife", "smallWife"); } },
    { game::BusinessType::RemoveLigen, &dismissLieutenant },
    { game::BusinessType::removePj, &dismissDeputy },
    { game::BusinessType::RemoveWife, &sendWifeAway },
} };

}

}
