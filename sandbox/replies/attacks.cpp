// Attacks on cities: the computer's are taken, those of bandits, gods and other lords are plundered.

#include "server/Generals.h"
#include "server/Guilds.h"
#include "server/War.h"

#include "app/BusinessType.h"
#include "words/words.h"

namespace sandbox {

namespace {

namespace BusinessType = game::BusinessType;

using game::CityKind;

constexpr int plundersPerDayPrivilege = 24, shorterRaidWaitPrivilege = 29;
constexpr int godOfBanditRaids = 1, godOfOtherRaids = 2; // their blessings halve the wait
// Attack::kind holds one of these very pointers, which is why its comparisons with == work. A kind
// that was built elsewhere as a plain char pointer would have to be compared as text.
constexpr auto conquestWar = "conquest", raidWar = "raid", plunderWar = "plunder";
constexpr auto plunderCount = "0.attackOtherPlayerTimes", plunderDate = "0.attackOtherPlayerTime";

// What checkedAttack found out about a request, for beginAttack to act on without looking it up
// again.
struct Attack {
    std::vector<Value> generals;
    // For attacks at home this is the attacker himself, so owner and call.lord are then the same
    // object.
    Lord& owner; // the lord whose tree has the city
    Value city;
    const char* kind;
};

bool isFirstBattle(const Call& call)
{
    // The table holds a key rather than a number, so the requested id is turned into a key before
    // they are compared.
    return call.world.pubinfo()["firstFightCfg"][1] == keyOf("city", call.info["warcityid"]);
}

/** The tutorials' battles are allowed even though their cities aren't neighbours. */
bool isScripted(const Call& call, const Value& city)
{
    // City 42 counts as scripted only while the ctype of city27 is 0.
    return isFirstBattle(call) || (city["id"] == 42 && call.lord["1.citys.city27.ctype"] == 0);
}

// Raids are free of the wait until userAttTotalTimes exceeds the limit. With a limit of 3, the
// counts 0 to 3 pass, and the wait applies from 4 on. settleAttack raises the count and stamps
// fieldWarTime, both for victories only, so a lost raid starts no wait.
void checkRaidInterval(const Lord& lord, const Value& city)
{
    const auto pubinfo = lord.world.pubinfo();
    // The privilege is subtracted before the blessing halves the rest: an interval of 600 with a
    // privilege of 120 gives 480, or 240 when blessed.
    auto wait = pubinfo["beAttackedInterval"].toInt() - static_cast<int>(lord.privilege(shorterRaidWaitPrivilege));
    if (lord.isBlessedBy(game::kindOf(city) == CityKind::bandits ? godOfBanditRaids : godOfOtherRaids))
        wait /= 2;
    require(lord["0.analytics.userAttTotalTimes"].toInt() <= pubinfo["userAttLimitTimes"].toInt()
            || secondsOf(city["fieldWarTime"]) + wait <= now(),
        "这里刚刚经历过战斗，请稍后再来");
}

// Cities without an entry in the table have no prerequisite. The others are refused with the
// entry's own text until ctype of the preceding city is 0.
void checkPrerequisite(const Lord& lord, const Value& city)
{
    const auto link = lord.world.pubinfo()["attackCityPreCfg"][keyOf("city", city["id"])];
    require(!link || lord[cityPath(link["preCity"])]["ctype"] == 0, link["noPreTip"].toText());
}

// Plunders are limited by a privilege, where a negative number means no limit and 0 forbids them.
// Conquests are limited only once genTotalNum exceeds 10, so a lord with few generals can go on
// fighting. Raids pass unchecked.
void checkDayLimit(const Lord& lord, const Attack& attack, const Value& key)
{
    const auto path = generalPath(key);
    const auto tired = nameOf(lord.world, lord[path]) + "今日出战次数已满";
    if (attack.kind == plunderWar)
        require(lord.privilege(plundersPerDayPrivilege) < 0
                || lord.countOfToday(path + ".attotherNew", path + ".attotherNewtime")
                    < lord.privilege(plundersPerDayPrivilege),
            tired);
    else if (attack.kind == conquestWar && lord["4.genTotalNum"].toInt() > 10)
        require(lord.countOfToday(path + ".attPcRecentTimes", path + ".attPcRecentTime")
                < lord.world.pubinfo()["oneDayAttLowLoyalty"].toInt(),
            tired);
}

// Cities that neither table lists accept any general. If several rows name the city, the general's
// attribute has to match each of them.
void checkElement(const Lord& lord, const Value& city, const Value& key)
{
    const auto element = lord.world.general(lord.general(key)["id"])["attribute"];
    for (const auto* table : { "unofficialHistoryCitys", "unofficialHistoryCitysThree" })
        for (const auto& row : lord.world.pubinfo()[table].items())
            require(row["id"] != city["id"] || row["shuxing"] == element, "武将的五行与此城不合");
}

// Shared by the check and the real start, so that both apply the same rules. It only reads and
// refuses; counting is left to beginAttack.
Attack checkedAttack(const Call& call)
{
    // The client sends "-1" or the lord's own uid for a city in his own tree.
    const bool isAtHome = call.info["waruid"] == "-1" || call.info["waruid"] == call.lord.uid;
    auto& owner = isAtHome ? call.lord : call.world.knownLord(call.info["waruid"]);
    const auto city = owner.city(call.info["warcityid"]);
    const auto* kindAtHome = game::kindOf(city) == CityKind::computers ? conquestWar : raidWar;
    const Attack attack { marchingGenerals(call), owner, city, isAtHome ? kindAtHome : plunderWar };
    // The first general stands for the whole party: his city is where the march starts.
    const auto home = call.lord.general(attack.generals.front())["cityID"];
    if (isAtHome) {
        require(!game::isLordsCity(city), "这座城已经是主公的了");
        require(isScripted(call, city) || areNeighbours(call.world, home, city["id"]), "两座城之间没有道路");
        checkPrerequisite(call.lord, city);
    } else {
        // A plunder crosses from one lord's tree to another's, so instead of a road it needs the
        // party to be in the city with the same id.
        require(home == city["id"], "只能从自己天下的同名城池出兵");
        require(call.lord.countOfToday(plunderCount, plunderDate) < call.lord["0.canAttackOtherPlayerTimes"].toInt(),
            "今日攻打其他主公的次数已经用完");
    }
    if (attack.kind == raidWar)
        checkRaidInterval(call.lord, city);
    // One general who is tired or has the wrong element is enough to refuse the whole attack.
    for (const auto& key : attack.generals) {
        checkDayLimit(call.lord, attack, key);
        checkElement(call.lord, city, key);
    }
    return attack;
}

/** The keys and records of the generals who serve in the city, under whichever ruler. */
std::vector<Field> holdersOf(const Lord& owner, const Value& city)
{
    auto generals = owner["2.gens"].fields();
    std::erase_if(generals, [&](const Field& general) {
        return general.value["cityID"] != city["id"] || general.value["unem"] != Standing::serving;
    });
    return generals;
}

// Outlaws are seated first and count towards the limit, so five of them leave room for two
// generals. The garrison is added regardless of the limit, which also means that the list is never
// empty.
std::vector<Value> defenceOf(const Attack& attack)
{
    constexpr std::size_t mostDefenders = 7;
    const auto& world = attack.owner.world;
    std::vector<Value> members;
    // The comparison serves as an index: entry 0 of the outlaws is for bandits, entry 1 for the
    // other raided cities.
    if (attack.kind == raidWar)
        members
            = strangers(attack.owner, world.sample["outlaws"][game::kindOf(attack.city) != CityKind::bandits].items(),
                attack.city["level"].toInt());
    for (const auto& [key, general] : holdersOf(attack.owner, attack.city))
        if (members.size() < mostDefenders && canFight(world, general))
            members.push_back(fighterOf(attack.owner, key, general));
    members.push_back(garrisonOf(world, attack.city));
    return members;
}

// With a war still running, the answer is yes without any check, because beginAttack will then
// resume that war instead of starting one.
void checkAttack(Call& call)
{
    if (!runningWar(call.lord))
        checkedAttack(call);
    call.answer(record({ { "canWar", 1 } }));
}

void beginAttack(Call& call)
{
    auto& lord = call.lord;
    if (const auto war = runningWar(lord)) {
        call.say("上一场战斗还没有打完");
        return call.answer(record({ { "main7", war } }));
    }
    // Every refusal has to come before the counting below, so that a refused attack uses up
    // nothing.
    const auto attack = checkedAttack(call);
    const auto* counter = attack.kind == plunderWar ? ".attotherNew" : ".attPcRecentTimes";
    const auto* date = attack.kind == plunderWar ? ".attotherNewtime" : ".attPcRecentTime";
    // Sorties are counted when the war begins, so a defeat costs as much as a victory. Raids share
    // the counter of conquests.
    for (const auto& key : attack.generals)
        lord.countToday(generalPath(key) + counter, generalPath(key) + date);
    if (attack.kind == plunderWar)
        lord.countToday(plunderCount, plunderDate);

    // settleAttack finds the target again by these two details, so their names must agree with
    // what it reads.
    WarPlan plan { attack.kind, record({ { "city", attack.city["id"] }, { "uid", attack.owner.uid } }),
        march(lord, attack.generals), defenceOf(attack) };
    // Outside raids the id's parity decides: city 42 gives 0 and city 27 gives 9.
    plan.options.set("spaceID", attack.kind == raidWar ? 1 : attack.city["id"].toInt() % 2 * 9);
    if (attack.kind == conquestWar && isFirstBattle(call)) { // against a single beginner
        plan.defenders = strangers(lord, { call.world.sample["defenders"][0] }, 0);
        plan.options.set("isFirstFight", 1);
    }
    call.answer(record({ { "main7", beginWar(lord, plan) } }));
}

/** A ruler who has another city flees there. All others go to jail. */
void captureDefenders(Lord& lord, const Value& city)
{
    for (const auto& [key, general] : holdersOf(lord, city)) {
        // Read anew for each general. The lost city can't turn up as a refuge, because takeCity
        // has already changed its ctype.
        const auto cities = lord["1.citys"].fields();
        const auto refuge = std::ranges::find_if(cities, [&, gid = numberOf(key)](const Field& other) {
            return game::kindOf(other.value) == CityKind::computers && other.value["masterID"] == gid;
        });
        if (refuge != cities.end())
            lord.set(generalPath(key) + ".cityID", refuge->value["id"]);
        else
            lord.change(generalPath(key), { { "unem", Standing::jailed }, { "isAtt", 0 } });
    }
}

void takeCity(Call& call, const WarResult& result, const Value& city)
{
    auto& lord = call.lord;
    // This must precede captureDefenders, which would otherwise offer the ruler the city he has
    // just lost as his refuge.
    lord.change(cityPath(city["id"]),
        { { "ctype", int(CityKind::lords) }, { "masterID", lord.uid }, { "isWar", 0 }, { "timeRe", city["timeAll"] },
            { "life", city["life"].toInt() / 2 } });
    // Must come before the lord's own prisoners are freed: once serving in this city, they would
    // be taken for defenders and jailed again.
    captureDefenders(lord, city);
    for (const auto& [key, general] : lord["2.gens"].fields())
        if (general["cityID"] == city["id"] && isLordsGeneral(general) && general["masterID"] == "-1")
            lord.set(generalPath(key) + ".unem", Standing::serving); // freed from the enemy's jail
    // The victors move in. A general whose record is gone is skipped, and the others give up their
    // posts and defender's places, which belonged to their former city.
    for (const auto& [key, life] : result.lives)
        if (lord[generalPath(key)]) {
            lord.takeOffPosts(key);
            lord.change(generalPath(key), { { "cityID", city["id"] }, { "isAtt", 0 } });
        }
    lord.recount();
    lord.notify(Event::cityTaken);
}

void settleAttack(Call& call, const WarResult& result)
{
    // Wars of other kinds are settled by other handlers, such as the one for activities.
    if (result.kind != conquestWar && result.kind != raidWar && result.kind != plunderWar)
        return;
    auto& lord = call.lord;
    auto& owner = call.world.knownLord(result.details["uid"]);
    const auto city = owner.city(result.details["city"]);
    const int size = city["level"].toInt() + 1;
    // The generals return after a defeat too; only what follows depends on victory.
    returnFromWar(lord, result, 100 + 20 * size);
    if (!result.isWon)
        return;

    // A city of level 5 has size 6, which yields 3000 copper, 1800 food, 30 renown and 5 cards.
    // The cards stop growing at 8, reached at size 24.
    Goods loot { .copper = 500 * size, .food = 300 * size, .renown = 5 * size };
    if (result.kind == conquestWar) {
        takeCity(call, result, city);
        if (lord["activities"]) // the festival that the HUD announces
            loot.copper *= 2;
    } else if (result.kind == raidWar) {
        // These two values are what checkRaidInterval reads before the next raid.
        lord.set(cityPath(city["id"]) + ".fieldWarTime", dateOf(now()));
        lord.add("0.analytics.userAttTotalTimes", 1);
    } else {
        // The loot is capped at what the owner has, so that he can pay it. Taking the minimum as
        // double keeps a huge balance from overflowing int, since the result is never above the
        // loot. Renown isn't carried over.
        loot = { .copper = int(std::min<double>(loot.copper, owner["0.gameMoney"].toNumber())),
            .food = int(std::min<double>(loot.food, owner["0.foods"].toNumber())) };
        owner.pay(loot);
        scorePlunder(lord, owner);
        owner.receive({ "城池遭到掠夺", lord.nameInText() + "掠夺了主公的城池" });
    }
    lord.set(lootPath, lord.give(loot));
    dealCards(lord, call.world.sample["warCards"], std::min(4 + size / 6, 8));
}

/** A city can be at war when the world begins. */
void endWars(Lord& lord)
{
    // A city first seen at war gets an end 20 minutes ahead. A later call that finds this time
    // past clears both the flag and the stored end.
    constexpr Seconds warTime = 20 * minute;
    for (const auto& [key, city] : lord["1.citys"].fields()) {
        const auto end = "server.warEnds." + key.toText();
        if (city["isWar"].toInt() == 0)
            continue;
        if (!lord[end])
            lord.set(end, now() + warTime);
        else if (hasCome(lord[end])) {
            lord.set(cityPath(key) + ".isWar", 0);
            lord.remove(end);
        }
    }
}

const OnTimePassed warsEnd { &endWars };
const Replies attacks { {
    { BusinessType::FightCheckCondition, &checkAttack },
    { BusinessType::GoToFight, &beginAttack },
} };
const OnWarEnd attackEnds { &settleAttack };

}

}
