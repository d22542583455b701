// The activities of the table "actWarCon". Their enemies are in the sample's "activityFoes".

#include "server/Guilds.h"
#include "server/War.h"

#include "app/BusinessType.h"

namespace sandbox {

namespace {

namespace BusinessType = game::BusinessType;

constexpr auto activityWar = "activity";
constexpr int worldBossType = 1, guildBossType = 5;

// Activities whose isActive is -1 are treated as unknown. The function can end without a return
// because refuse doesn't come back.
Value activityOf(const World& world, const Value& id)
{
    for (const auto& activity : world.tables["actWarCon"]["con"].items())
        if (activity["id"] == id && activity["isActive"] != -1)
            return activity;
    refuse("没有这个活动");
}

std::string attemptsPath(const Value& activity) { return "8.actWarRecord.s" + activity["id"].toText(); }
std::string slainPath(const Value& activity) { return "server.slainBosses.s" + activity["id"].toText(); }

/** When the time window began that is open now, which may have been before midnight; empty if none is open. */
std::optional<Seconds> openSince(const Value& activity)
{
    // Unix time began on a Thursday, so its first Monday is four days in. The grace shifts the
    // clock forward: windows open and close five seconds early.
    constexpr Seconds firstMonday = 4 * day, grace = 5;
    const int way = activity["activeWay"].toInt();
    const auto soon = now() + grace;
    for (const auto& window : activity["activeTime"].items()) {
        const auto start = secondsOf(window["s"]);
        // Way 5 repeats daily, way 2 weekly, and the rest have one absolute start. For a daily
        // window from 22:00 lasting three hours, at 00:30 the age is 9005 seconds including the
        // grace. That is below 10800, so the window is open and began at 22:00 yesterday.
        const auto age = way == 5 ? (soon - start) % day
            : way == 2            ? (soon - firstMonday - start) % (7 * day)
                                  : soon - start;
        // A negative age means that a window with an absolute start is still to come.
        if (age >= 0 && age <= secondsOf(window["as"]))
            return soon - age;
    }
    return {};
}

bool isRunning(const Value& activity) { return activity["activeWay"] == 0 || openSince(activity); }

/** Attempts count for the open time window, or for the day if the activity has none or has weekly ones. */
int attemptsUsed(const Lord& lord, const Value& activity)
{
    const auto attempts = lord[attemptsPath(activity)];
    const auto start = activity["activeWay"] == 1 || activity["activeWay"] == 5 ? openSince(activity) : std::nullopt;
    // An outdated record isn't erased. It merely counts as 0 until the next attempt overwrites it.
    const bool counts = start ? secondsOf(attempts["lastS"]) >= *start : isToday(attempts["lastS"]);
    return counts ? attempts["cycleNum"].toInt() : 0;
}

bool hasAttemptsLeft(const Lord& lord, const Value& activity)
{
    // An activity without cycleNum can be repeated without limit.
    return !activity["cycleNum"] || attemptsUsed(lord, activity) < activity["cycleNum"].toInt();
}

// The price may depend on the attempt: with two used, the third costs entry 2 of userMoneyArr.
// Where that entry is missing, the flat userMoney applies, and after that the one in moneyArr.
Goods entryFee(const Lord& lord, const Value& activity)
{
    const auto parts = activity["moneyArr"];
    const auto ingots = activity["userMoneyArr"][attemptsUsed(lord, activity)]
                            .otherwise(activity["userMoney"])
                            .otherwise(parts["userMoney"]);
    return { .copper = parts["gameMoney"].toInt(), .ingots = ingots.toInt(), .food = parts["foods"].toInt() };
}

// The activity's own record decides which ranking counts: "gongxian" if its bangpai has gongxi,
// otherwise "huoyue".
void requireBestGuild(const Call& call, const Value& boss)
{
    const auto guild = guildOf(call.lord);
    require(guild, "主公还没有加入帮派");
    const auto best = bestGuild(call.world, boss["bangpai"]["gongxi"] ? "gongxian" : "huoyue");
    require(best["groupID"] == guild["id"], "只有排名第一的帮派可以挑战");
}

// Used by both the check and the start. It changes nothing itself, so a refusal leaves fee and
// attempts untouched.
std::vector<Value> checkedChallengers(const Call& call, const Value& activity)
{
    const auto& lord = call.lord;
    const auto keys = marchingGenerals(call);
    const auto leader = lord.general(keys.front()), wanted = activity["genId"][0];
    require(holds(activity["activeCity"], keyOf("city", call.info["warcityid"])), "这座城没有这个活动");
    require(areNeighbours(call.world, leader["cityID"], call.info["warcityid"]), "两座城之间没有道路");
    require(isRunning(activity), "现在不是活动时间");
    require(hasAttemptsLeft(lord, activity), "挑战次数已经用完");
    // The defeat is recorded in the lord's own tree, so one lord's victory doesn't close the boss
    // to others.
    require(!isToday(lord[slainPath(activity)]), "首领今天已经被击败了");
    require(!activity["vip"] || lord.vipLevel() > 0, "vip用户才可参加此活动");
    // Only the leader has to be the wanted general; his companions are free to choose.
    require(!wanted || leader["id"] == wanted, "这位武将不能参加此活动");
    if (activity["type"] == guildBossType)
        requireBestGuild(call, activity);
    return keys;
}

void checkChallenge(Call& call)
{
    // The returned keys aren't needed here: getting past the refusals is the answer.
    checkedChallengers(call, activityOf(call.world, call.info["activetyID"]));
    call.answer(record({ { "canWar", 1 } }));
}

void beginChallenge(Call& call)
{
    auto& lord = call.lord;
    const auto activity = activityOf(call.world, call.info["activetyID"]);
    const auto keys = checkedChallengers(call, activity);
    // The fee depends on the attempts used so far, so it must be paid before the new attempt is
    // recorded.
    lord.pay(entryFee(lord, activity));
    // requireBestGuild has made sure that the lord has a guild when the type is that of the guild
    // boss.
    if (const auto member = guildOf(lord)["member"][lord.uid]; activity["type"] == guildBossType)
        member.set("huoyue", member["huoyue"].toInt() + 1);
    // Must be read before lastS is overwritten. Afterwards the record would always look like
    // today's, and a gift flag from an earlier day would survive.
    const bool hasCollected
        = isToday(lord[attemptsPath(activity)]["lastS"]) && lord[attemptsPath(activity)]["isGetGift"].toInt();
    // In a new window or on a new day attemptsUsed gives 0, so the count restarts at 1.
    lord.change(attemptsPath(activity),
        { { "cycleNum", attemptsUsed(lord, activity) + 1 }, { "lastS", now() }, { "isGetGift", int(hasCollected) } });

    const auto foes = call.world.sample["activityFoes"][activity["id"].toText()];
    const bool isFree = !activity["userMoneyArr"] && !activity["userMoney"] && !activity["moneyArr"];
    // This attempt is already recorded, so of three allowed attempts the third no longer offers
    // another.
    const bool offersMore = isFree && activity["type"] == 2 && hasAttemptsLeft(lord, activity);
    const auto war = beginWar(lord,
        { activityWar, record({ { "id", activity["id"] } }), march(lord, keys),
            strangers(lord, foes["ids"].items(), foes["level"].toInt()),
            record({ { "spaceID", 1 }, { "fightType", int(offersMore) } }) });
    call.answer(record({ { "main7", war } }));
}

void settleChallenge(Call& call, const WarResult& result)
{
    if (result.kind != activityWar)
        return;
    // The id comes from the details that beginChallenge stored, since this request needn't name
    // the activity.
    const auto activity = activityOf(call.world, result.details["id"]);
    const auto foes = call.world.sample["activityFoes"][activity["id"].toText()];
    returnFromWar(call.lord, result, 200 + 20 * foes["level"].toInt());
    if (!result.isWon)
        return;
    // The time of victory closes the boss for the rest of the day, as checkedChallengers and
    // answerIfBossLives test it with isToday. Other activities are limited only by their attempts.
    if (activity["type"] == worldBossType || activity["type"] == guildBossType)
        call.lord.set(slainPath(activity), now());
    dealCards(call.lord, foes["cards"], foes["cards"].size());
}

void answerIfBossLives(Call& call)
{
    call.answer(record({ { "ok", int(!isToday(call.lord[slainPath(activityOf(call.world, call.info["wid"]))])) } }));
}

/** While a war is running, the usual reply handles the request and resumes that war. */
bool isChallenge(const Call& call) { return call.info["activetyID"] && !runningWar(call.lord); }

const Replies challenges { { { BusinessType::challenge_worldBoss, &answerIfBossLives } } };
// These two requests are also those of ordinary attacks. The condition picks out the ones that
// name an activity.
const Branch challengeCheck { BusinessType::FightCheckCondition, &isChallenge, &checkChallenge };
const Branch challengeFight { BusinessType::GoToFight, &isChallenge, &beginChallenge };
const OnWarEnd challengeEnds { &settleChallenge };

}

}
