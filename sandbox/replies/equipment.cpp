// Requests about one general: props, talent, amulet, possession, health and nickname.

#include "app/BusinessType.h"
#include "server/Generals.h"
#include "server/Replies.h"

namespace sandbox {

namespace {

// The prop that gives a general his first talent, and that raiseTalent() uses up to raise it.
constexpr int talentBook = 317;

// Puts the worn prop back in the bag and marks the slot as empty with the id -1. An empty slot is
// accepted and gives nothing back, so callers need not check first.
void takeOff(Lord& lord, const Value& gid, int slot)
{
    const auto place = keyOf("props", slot);
    if (const auto worn = lord.ownGeneral(gid)[place]["id"]; numberOf(worn) > 0)
        lord.giveProps(worn);
    lord.change(generalPath(gid) + '.' + place, { { "id", -1 }, { "ppp", 0 } });
}

// Expects that the prop has already left the bag. takeOff() has to come first, or the prop worn
// until now would be overwritten and lost; it also resets "ppp", which is not written again here.
void wear(Call& call, const Value& prop, int count)
{
    require(count == 1 && prop.has("slot"), "这件物品不能这样装备");
    takeOff(call.lord, call.info["gid"], prop["slot"].toInt());
    call.lord.set(
        generalPath(call.info["gid"]) + '.' + keyOf("props", prop["slot"]) + ".id", keyOf("prop", prop["id"]));
}

// Unlike wear(), this refuses an empty slot, which takeOff() alone would pass over in silence.
void unwield(Call& call)
{
    const auto gid = call.info["gid"];
    const int slot = call.info["equiid"].toInt();
    require(numberOf(call.lord.ownGeneral(gid)[keyOf("props", slot)]["id"]) > 0, "这里没有装备");
    takeOff(call.lord, gid, slot);
}

// The permanent amulet rules out the other kind as well, while a general who wears the other kind
// can still put on the permanent one.
void wearAmulet(Call& call, const std::string& field, int count)
{
    const auto gid = call.info["gid"], general = call.lord.ownGeneral(gid);
    require(count == 1 && general[field].toInt() == 0, "此人已经佩戴了这种护身符");
    require(general["protectWarForver"].toInt() == 0, "此人已经佩戴了永久护身符");
    call.lord.set(generalPath(gid) + '.' + field, 1);
}

void removeAmulet(Call& call)
{
    // The comparison yields 0 or 1, so whatever "proct" holds, the index stays within the two
    // kinds. Amulets and removal costs must be in the same order.
    const int kind = call.info["proct"].toInt() == 1;
    const auto& [field, amulet] = amulets[kind];
    require(call.lord.ownGeneral(call.info["gid"])[field].toInt() == 1, "此人没有佩戴这种护身符");
    call.lord.pay(Goods::ofCost(call.world.pubinfo()["removeAmuletCost"][kind].toInt()));
    call.lord.set(generalPath(call.info["gid"]) + '.' + field, 0);
    call.lord.giveProps(amulet);
}

// A general can learn a talent once. It is drawn with equal chances from the names in "talentInfo"
// and starts at level 0, from where raiseTalent() goes on.
void learnTalent(Call& call, int count)
{
    const auto gid = call.info["gid"];
    const auto talents = call.world.pubinfo()["talentInfo"].fields();
    require(count == 1 && !call.lord.ownGeneral(gid).has("talentID"), "此人已经有天赋了");
    const auto id = talents[call.world.random.below(int(talents.size()))].name;
    call.lord.change(generalPath(gid), { { "talentID", id }, { "talentLevel", 0 } });
}

/** Wine and pills count toward the day's allowance. */
void countAllowance(Call& call, const Value& prop, int count)
{
    // Each row names the table and its list of products by level, the word for the general's
    // counters and the setting, and the number of the privilege that adds to the allowance.
    constexpr struct {
        const char *table, *products, *food;
        int privilege;
    } kinds[] { { "cellarConfv1", "vintageProducs", "Fruit", 1 }, { "alchemyConfv1", "alchemyProducs", "Dan", 11 } };
    const auto pubinfo = call.world.pubinfo();
    for (const auto& [table, products, food, privilege] : kinds) {
        // A product belongs to the kind if it appears at any level. Props that match neither kind
        // are not limited.
        if (std::ranges::none_of(
                pubinfo[table][products].items(), [&](const Value& level) { return holds(level, prop["id"]); }))
            continue;
        const auto path = generalPath(call.info["gid"]) + ".eat" + food;
        const double allowance
            = pubinfo[std::string("everyDayCanEat") + food + "Nums"].toInt() + call.lord.privilege(privilege);
        // The new count may reach the allowance exactly: with 3 taken today and an allowance of 5,
        // 2 more pass and 3 more are refused.
        require(call.lord.countOfToday(path + "Num", path + "Time") + count <= allowance, "今日不能再服用这么多了");
        return call.lord.countToday(path + "Num", path + "Time", count);
    }
}

/** Raises attributes and life up to the general's limits. Returns false if nothing rose. */
bool raiseFigures(Call& call, const Value& prop)
{
    const auto gid = call.info["gid"], general = call.lord.ownGeneral(gid);
    const auto most = attributeLimits(call.world, general);
    bool hasRisen = false;
    for (const auto& [figure, added, limit] :
        { std::tuple("attack", "addAttack", most["maxgongjiOri"]), { "defense", "addDefense", most["maxfangyuOri"] },
            { "speed", "addSpeed", most["maxsuduOri"] }, { "life", "addLife", general["maxLife"] } }) {
        // With life 90, a gain of 20 and a limit of 100, life becomes 100. A figure already at or
        // above its limit is left alone, never lowered, and does not count as risen.
        const int raised = std::min(general[figure].toInt() + prop[added].toInt(), limit.toInt());
        if (raised > general[figure].toInt()) {
            call.lord.set(generalPath(gid) + '.' + figure, raised);
            hasRisen = true;
        }
    }
    return hasRisen;
}

/** A book gives a percentage of what the general's current level spans. Returns false if he gains nothing. */
bool study(Call& call, const Value& prop)
{
    const auto gid = call.info["gid"], thresholds = call.world.pubinfo()["levelExp"];
    const int level = call.lord.ownGeneral(gid)["level"].toInt();
    // A next threshold that reads lower than the present one gives a span of 0 instead of a
    // negative one. For thresholds 1000 and 1500, a book of 20 percent gives 100. The division
    // drops fractions, so a very small share can come to nothing.
    const int span = std::max(0, thresholds[level + 1].toInt() - thresholds[level].toInt());
    return prop["addExp"].toInt() > 0 && call.lord.giveExperience(gid, span * prop["addExp"].toInt() / 100) > 0;
}

bool takesEffect(Call& call, const Value& prop)
{
    // Both effects must be tried, as a prop may have both. Joining the two calls directly with ||
    // would skip the second whenever the first succeeds.
    const bool hasLearnt = study(call, prop);
    return raiseFigures(call, prop) || hasLearnt;
}

/** Props are used one by one. Those that would have no effect any more stay in the bag. */
void useOnGeneral(Call& call)
{
    const auto general = call.lord.ownGeneral(call.info["gid"]), stack = call.info["propsid"];
    const int count = call.info["num"].toInt();
    require(count >= 1 && count <= 99, "数量不正确");
    // The first prop is taken before its kind is known, because taking it tells which prop it is.
    // The functions below therefore count on one being out of the bag already.
    const auto prop = call.world.prop(call.lord.takeFromStack(stack));
    require(general["level"].toInt() >= prop["level"].toInt(), "武将的等级不够");
    // "par1" is 0 for props that suit anyone; otherwise it is one more than the general's "xb", so
    // 1 fits 0 and 2 fits 1.
    require(prop["par1"].toInt() == 0 || prop["par1"].toInt() == call.world.general(general["id"])["xb"].toInt() + 1,
        "武将的性别不符");
    if (prop["useMode"] == game::UseMode::worn)
        return wear(call, prop, count);
    // Talent books and amulets are recognised by their id before the check of "useMode", so their
    // mode does not matter here.
    if (prop["id"] == talentBook)
        return learnTalent(call, count);
    for (const auto& [field, amulet] : amulets)
        if (prop["id"] == amulet)
            return wearAmulet(call, field, count);
    require(prop["useMode"] == game::UseMode::byCount || prop["useMode"] == game::UseMode::onGeneral,
        "这件物品不能直接使用");
    require(takesEffect(call, prop), "这件物品现在对此人没有用处");
    int used = 1;
    // A further prop leaves the bag only after it has taken effect. If 10 are requested and the
    // fifth would do nothing, 4 are taken and `used` is 4.
    for (; used < count && takesEffect(call, prop); ++used)
        call.lord.takeFromStack(stack);
    // Counts what was really used, not what was requested.
    countAllowance(call, prop, used);
}

/** Packs are left to the shop's reply, even if the request names a general. */
bool isForAGeneral(const Call& call)
{
    // "propsid" names a stack in the bag, not a prop, so the prop's id must be looked up before
    // the table of packs can be asked.
    const auto stack = call.lord["3.props"][call.info["propsid"]];
    return call.info["gid"] && !call.world.tables["propsConProp"][stack["id"]]["gives"];
}

void raiseTalent(Call& call)
{
    const auto gid = call.info["gid"], general = call.lord.ownGeneral(gid), pubinfo = call.world.pubinfo();
    const int level = general["talentLevel"].toInt();
    require(general.has("talentID") && level < pubinfo["maxTalentLv"].toInt(), "没有可以提升的天赋");
    call.lord.takeProps(talentBook, pubinfo["talentLvUpCost"][level].toInt());
    if (call.world.random.fraction() >= pubinfo["talentLvUpRatio"][level].toNumber())
        return call.say("可惜，天赋没有提升");
    call.lord.set(generalPath(gid) + ".talentLevel", level + 1);
}

void raisePossession(Call& call)
{
    const auto gid = call.info["gid"], general = call.lord.ownGeneral(gid), pubinfo = call.world.pubinfo();
    // `level` is the level to be reached, and the cost is read from that entry. A general with no
    // possession yet starts at 1.
    const int kind = call.info["mhtype"].toInt(), level = general["possessed"]["level"].toInt() + 1;
    require(call.lord.chapter() > 0 && pubinfo["canPossessedGidResArr"].has(general["id"].toText())
            && call.world.general(general["id"])["gtype"].toInt() == kind,
        "此人还不能这样变化");
    // A missing entry means that the table ends here, which serves as the upper limit.
    const auto next = pubinfo[kind ? "gensMagic" : "gensCrazy"][level];
    require(next, "等级已经达到上限");
    call.lord.takeProps(next["prop"], next["num"].toInt());
    call.lord.change(generalPath(gid) + ".possessed", { { "type", kind }, { "level", level } });
}

void healMaimed(Call& call)
{
    require(!hasCome(call.lord.ownGeneral(call.info["gid"])["canfeiEndTime"]), "此人并没有残废");
    call.lord.pay(Goods::ofCost(call.world.pubinfo()["caifeiCost"].toInt()));
    // An end date one day in the past counts as come, so the general is no longer maimed and a
    // second healing is refused.
    call.lord.set(generalPath(call.info["gid"]) + ".canfeiEndTime", dateOf(now() - day));
}

void setNickname(Call& call)
{
    const auto gid = call.info["gid"], pubinfo = call.world.pubinfo();
    const auto name = decoded(call.info["nickname"]), present = decoded(call.lord.ownGeneral(gid)["nickName"]);
    require(!name.empty() && std::ssize(name) <= pubinfo["gensNicknameMaxLen"].toInt(), "昵称的长度不合适");
    // Without a nickname the present one is taken as a space, so deleting a name that does not
    // exist is refused before it costs anything.
    require(name != (present.empty() ? " " : present), "昵称没有变化"); // a space deletes it
    call.lord.pay({ .ingots = pubinfo["gensNicknameCost"].toInt() });
    call.lord.set(generalPath(gid) + ".nickName", encoded(name));
}

// Use_Tool is shared with other replies, so the condition decides whether the request comes here.
const Branch propsForGenerals { game::BusinessType::Use_Tool, &isForAGeneral, &useOnGeneral };
const Replies equipment { {
    { game::BusinessType::Gen_Unloading_equipped, &unwield },
    { game::BusinessType::TalentLvUp, &raiseTalent },
    { game::BusinessType::removeAmule, &removeAmulet },
    { game::BusinessType::RaisePossession, &raisePossession },
    { game::BusinessType::HealMaimed, &healMaimed },
    { game::BusinessType::SetGenNickname, &setNickname },
} };

}

}
