// Errands: the kinds of work that take minutes. Those that take hours are in Practices.cpp.
#include "Generals.h"
#include "Work.h"
#include "words/words.h"

namespace sandbox {

namespace {

constexpr Seconds errandTime = 10 * minute;
constexpr int errandLife = 20;
constexpr int alienating = 0, enlisting = 1, recruiting = 2; // an order's `atype`

/** The lord whose uid is in this field of the order; "-1" means the player. */
Lord& lordOf(const Job& job, const char* field)
{
    // Returns `job.lord` itself for "-1", so callers can compare addresses to tell whether the
    // player's own data is meant.
    const auto uid = job.order[field];
    return uid == "-1" ? job.lord : job.lord.world.knownLord(uid);
}

std::string cityName(const World& world, const Value& id)
{
    return world.tables["cityConProp"][keyOf("city", id)]["name"].toText();
}

// Serves generals and cities alike, as both have "life" and "maxLife".
int missingLife(const Value& record) { return record["maxLife"].toInt() - record["life"].toInt(); }

Seconds beginRest(const Job& job)
{
    require(missingLife(job.general()) > 0, job.name() + "体力充沛，不需要休息");
    require(job.order["time"].toInt() > 0, "没有这种选择");
    // The chosen time is cut to what full recovery takes: with 10 points missing, the rest lasts
    // at most 10 times `restOfOneLife`.
    return std::min<Seconds>(job.order["time"].toInt(), missingLife(job.general()) * restOfOneLife);
}

/** Also called for a rest that is interrupted. */
std::string finishRest(const Job& job)
{
    const auto general = job.general();
    // Counts the time that has passed, but no more than was planned: of 3600 seconds with 1200
    // left, 2400 count, and an overdue rest counts 3600.
    const Seconds rested = general["workObj"]["needtime"].toInt() - std::max<Seconds>(0, workTimeLeft(general));
    const int gained
        = std::min(missingLife(general), evaluateWork(job.lord.world, "w1.getLife", { { "opt", rested } }));
    job.set("life", general["life"].toInt() + gained);
    return job.name() + "休息完毕，体力恢复了" + std::to_string(gained) + "点";
}

// Checks the city left behind and the goal in one pass over the generals. The mover's `workType`
// is still unset at this point, so his own key has to be excluded from the guards.
Seconds beginMove(const Job& job)
{
    constexpr int roomPrivilege = 43;
    const auto& lord = job.lord;
    const auto goal = lord.ownCity(job.order["destcity"])["id"];
    require(goal != job.cityId(), job.name() + "已经在这座城池了");
    int guards = 0, atGoal = 0;
    for (const auto& [key, other] : lord.ownGenerals()) {
        const bool isMoving = other["workType"].toInt() == job.workType;
        // A general on the move takes up room at his destination, not where his "cityID" still
        // places him. Otherwise several could set out for the last free place.
        atGoal += (isMoving ? lord["server.orders"][key]["destcity"] : other["cityID"]) == goal;
        guards += key != job.gid && !isMoving && other["cityID"] == job.cityId() && canFight(lord.world, other);
    }
    require(guards > 0, "城中至少要留下一名能出战的武将");
    // With room for 5, a general may leave while 4 are there or on their way, but not while 5 are.
    require(atGoal < lord.privilege(roomPrivilege), cityName(lord.world, goal) + "已经满员");
    // Only after all checks, so that a refused move costs no posts.
    job.lord.takeOffPosts(job.gid);
    return distanceBetween(lord.world, job.cityId(), goal) * minute;
}

std::string finishMove(const Job& job)
{
    // The city may have been lost on the way. "cityID" changes only on arrival, so a general who
    // has to return needs no correction.
    const auto goal = job.lord.city(job.order["destcity"]);
    if (!game::isLordsCity(goal))
        return "城池已经易主，" + job.name() + "只得返回";
    job.set("cityID", goal["id"]);
    job.set("isAtt", 0);
    return job.name() + "抵达了" + cityName(job.lord.world, goal["id"]);
}

/** Each copper repairs one point of the walls. */
Seconds beginRepair(const Job& job)
{
    const auto city = job.lord.ownCity(job.order["cityid"]);
    require(city["id"] == job.cityId(), job.name() + "不在这座城池");
    // Limited by the damage and by the offer: with 300 points missing and 1000 copper offered, 300
    // are paid and repaired. An offer of zero or less fails the check below.
    const int points = std::min(missingLife(city), job.order["money"].toInt());
    require(points > 0, "城墙完好，不需要修缮");
    job.lord.pay({ .copper = points });
    // Kept in the order for `finishRepair` and for the price in the message of `setToWork`.
    job.order.set("points", points);
    return errandTime;
}

std::string finishRepair(const Job& job)
{
    // The damage is measured again, since the walls may have changed during the work; this keeps
    // their life within "maxLife".
    const int points = std::min(missingLife(job.lord.city(job.cityId())), job.order["points"].toInt());
    job.lord.add(cityPath(job.cityId()) + ".life", points);
    return job.name() + "修缮了城墙，城防增加" + std::to_string(points);
}

Seconds beginSearch(const Job& job)
{
    job.tire(errandLife);
    return errandTime;
}

/** Finds a general who is hidden in the searcher's city or, with luck, a new one. */
std::string finishSearch(const Job& job)
{
    constexpr int luck = 30;
    auto& world = job.lord.world;
    const auto found = [&](const Value& general) { return job.name() + "寻访到了在野的" + nameOf(world, general); };
    // Hidden generals come before luck: if one is in this city, the search succeeds without a
    // draw. Each search reveals only the first one.
    for (const auto& [key, general] : job.lord["2.gens"].fields())
        if (general["unem"].toInt() == Standing::hidden && general["cityID"] == job.cityId()) {
            job.lord.set(generalPath(key) + ".unem", Standing::free);
            return found(general);
        }
    if (!succeeds(world, luck))
        return job.name() + "没有访到贤才，带回了" + job.lord.give({ .copper = 100 });
    const auto pool = world.sample["defenders"];
    // The conversion to int cuts off the fraction: with 8 entries, a draw of 0.5 picks index 4.
    const auto wanderer
        = makeGeneral(world, pool[int(world.random.fraction() * pool.size())].toInt(), 0, job.cityId().toInt());
    // The newcomer isn't in service yet. He is free, and so can be won by enlisting.
    merge(wanderer, record({ { "gtype", 1 }, { "unem", Standing::free } }));
    job.lord.addGeneral(wanderer);
    return found(wanderer);
}

// Asked when the work begins and again when it ends, since the target's standing may change in
// between.
bool canBePersuaded(const Job& job, const Value& target)
{
    const bool isAtHome = &lordOf(job, "auid") == &job.lord;
    const int standing = target["unem"].toInt();
    if (!target || job.order["atype"].toInt() == enlisting)
        return isAtHome && standing == Standing::free;
    // A ruler is a general who is his own master; he can be neither alienated nor recruited.
    const bool isRuler = !isLordsGeneral(target) && keyOf("g", target["masterID"]) == job.order["agid"];
    // Free and hidden generals are left out because they serve nobody, and in the player's own
    // data so are the generals who serve him, whose master is "-1".
    return !isRuler && standing != Standing::free && standing != Standing::hidden
        && !(isAtHome && isLordsGeneral(target) && target["masterID"] == "-1");
}

/** The same chance that the client displays. */
int chanceOfPersuasion(const Job& job, const Value& target, int money, int level)
{
    const auto& world = job.lord.world;
    const std::vector<Field> figures { { "money", money }, { "usermoney", money }, { "level", level },
        { "aloyalty", target["loyalty"] } };
    if (job.order["atype"].toInt() == alienating) {
        const auto offers = list({ -1, -5, -20, -50, -99 });
        offered(money, offers);
        // The rank of the offer, from 1 for -1 to 5 for -99; -20 gives 3. At a loyalty of 100 or
        // more this rank is the whole chance, in place of the formula.
        const int place = std::ranges::count_if(offers.items(), [&](const Value& one) { return one.toInt() >= money; });
        return target["loyalty"].toInt() >= 100 ? place : evaluateWork(world, "w5.rate0", figures);
    }
    offered(money, list({ 500, 1000, -20, -50, -99 }));
    // A negative offer has its own formula, raised by a quarter and capped: 60 becomes 75, while
    // 84 would become 105 and gives 99.
    if (job.order["atype"].toInt() == enlisting)
        return money < 0 ? std::min(99, evaluateWork(world, "w5.rate11", figures) * 5 / 4)
                         : evaluateWork(world, "w5.rate10", figures);
    const int chance = evaluateWork(world, money < 0 ? "w5.rate21" : "w5.rate20", figures);
    // Another lord's general is half as likely to come, but the chance stays at 1 or more: 45
    // becomes 22, and 1 stays 1.
    return &lordOf(job, "auid") == &job.lord ? chance : std::max(1, chance / 2);
}

Seconds beginPersuasion(const Job& job)
{
    const auto& world = job.lord.world;
    const int act = offered(job.order["atype"], list({ alienating, enlisting, recruiting }));
    const auto target = lordOf(job, "auid").general(job.order["agid"]);
    require(canBePersuaded(job, target), nameOf(world, target) + "不会为此所动");
    require(act != alienating || target["loyalty"].toInt() > 0, nameOf(world, target) + "已经毫无忠诚可言");
    // The map distance counts only within the player's own data. Another lord's generals are all
    // equally far away, and enlisting has the fixed distance 1, which makes it last 5 minutes.
    const int distance = act == enlisting   ? 1
        : &lordOf(job, "auid") != &job.lord ? world.pubinfo()["toOtherUserDistance"].toInt()
                                            : distanceBetween(world, job.cityId(), target["cityID"]);
    // The level is rounded down to tens, so 47 counts as 40 for both the chance and the life
    // needed.
    const int money = job.order["money"].toInt(), level = job.general()["level"].toInt() / 10 * 10;
    // The chance is fixed at the start; a change of loyalty or level during the work no longer
    // alters it.
    job.order.set("chance", chanceOfPersuasion(job, target, money, level));
    job.tire(evaluateWork(world, "w5.needLife", { { "distance", distance }, { "level", level } }));
    job.lord.pay(Goods::ofCost(money));
    return (4 + distance) * minute;
}

/** Takes a general from `from` into service, in the city of the general who did the job. */
void bringHome(const Job& job, Lord& from, const Value& gid)
{
    // A general in the player's own data only changes his service. One from another lord must
    // first move between the two sets of data.
    if (&from == &job.lord)
        return takeIntoService(job.lord, gid, job.cityId());
    const auto general = from.removeGeneral(gid);
    merge(general, record({ { "gtype", 1 } })); // `takeIntoService` sets the real type
    // Uses the id that `addGeneral` returns, not `gid`, which belongs to the former lord's data.
    takeIntoService(job.lord, job.lord.addGeneral(general), job.cityId());
}

std::string finishPersuasion(const Job& job)
{
    constexpr int lostLoyalty = 10;
    auto& owner = lordOf(job, "auid");
    const auto gid = job.order["agid"], target = owner["2.gens"][gid];
    const bool isAlienating = job.order["atype"].toInt() == alienating;
    // If the target can no longer be persuaded, the money is returned. If the draw below fails, it
    // is lost.
    if (!canBePersuaded(job, target) || (isAlienating && target["loyalty"].toInt() == 0))
        return job.name() + "来迟了一步，带回了" + job.lord.give(Goods::ofCost(job.order["money"].toInt()));
    const auto name = nameOf(owner.world, target);
    if (!succeeds(owner.world, job.order["chance"].toInt()))
        return name + "不为所动，" + job.name() + "无功而返";
    if (isAlienating)
        return "离间成功，" + name + "的忠诚降为" + std::to_string(changeLoyalty(owner, gid, -lostLoyalty));
    bringHome(job, owner, gid);
    return name + "愿为主公效力";
}

Seconds beginSpying(const Job& job)
{
    const auto& owner = lordOf(job, "iuid");
    // Only a city that the player himself holds is refused. Others in his own data, and all cities
    // of another lord, can be spied on.
    require(!game::isLordsCity(owner.city(job.order["cityid"])) || &owner != &job.lord, "这是主公自己的城池");
    job.tire(errandLife);
    return errandTime;
}

std::string finishSpying(const Job& job)
{
    const auto& owner = lordOf(job, "iuid");
    const auto city = job.order["cityid"];
    // The key names the owner only if it isn't the player: city 7 is stored as "_city7" in his own
    // world and as "12_city7" for lord 12. Spying again overwrites the entry and so renews the
    // day.
    job.lord.set("1.intelligence." + (&owner == &job.lord ? "" : owner.uid) + '_' + keyOf("city", city),
        record({ { "expTime", dateOf(now() + day) } }));
    job.lord.notify(Event::citySpiedOn);
    return job.name() + "探明了" + cityName(owner.world, city) + "的虚实，情报一日内有效";
}

// The player's generals have the master "-1" in his own data but his uid in the data of others, so
// the comparison depends on who holds the captive.
bool isOwnCaptive(const Job& job)
{
    const auto& jailer = lordOf(job, "suid");
    const auto captive = jailer["2.gens"][job.order["sgid"]];
    return captive["unem"].toInt() == Standing::jailed && isLordsGeneral(captive)
        && captive["masterID"] == (&jailer == &job.lord ? "-1" : job.lord.uid);
}

Seconds beginRescue(const Job& job)
{
    require(isOwnCaptive(job), "此人不需要主公营救");
    job.tire(2 * errandLife);
    return errandTime;
}

std::string finishRescue(const Job& job)
{
    constexpr int chance = 80;
    // The captive may have left the jail since the work began.
    if (!isOwnCaptive(job))
        return job.name() + "要救的人已经不在牢中";
    auto& jailer = lordOf(job, "suid");
    // Taken before `bringHome`, which may remove the general from the jailer's data.
    const auto name = nameOf(jailer.world, jailer.general(job.order["sgid"]));
    if (!succeeds(jailer.world, chance))
        return "守卫森严，" + job.name() + "没能救出" + name;
    bringHome(job, jailer, job.order["sgid"]);
    return job.name() + "救回了" + name;
}

// Sets the experience to the table's value for the level, so that the two agree. Levels count from
// 0, while the texts show them from 1.
void setLevel(Lord& lord, const Value& gid, int level)
{
    lord.change(generalPath(gid), { { "level", level }, { "exp", lord.world.pubinfo()["levelExp"][level] } });
}

/** A pirate is bound to one tamer. A different tamer needs no prop, but the pirate's level is reset. */
Seconds beginTaming(const Job& job)
{
    constexpr int tamingProp = 673;
    auto& lord = job.lord;
    const auto gid = job.order["target"], pirate = lord.general(gid), past = pirate["beDomestication"];
    const int least = lord.world.pubinfo()["domesticationOpenLevel"].toInt(); // below it, a general's screen has no pet
    require(isPirate(pirate) && pirate["unem"].toInt() == Standing::jailed, "只有牢中的倭寇可以驯化");
    require(job.general()["level"].toInt() + 1 >= least, "武将达到" + std::to_string(least) + "级才能驯养倭宠");
    require(pirate["cityID"] == job.cityId(), job.name() + "不在这座城池");
    // The last tamer's name stays in the pirate's record after the work ends, so it blocks others
    // only while that general is still taming this very pirate.
    const auto other = lord["2.gens"][past["beingXunhua"]];
    require(
        other["workType"].toInt() != job.workType || other["workObj"]["targetGid_xh"] != gid, "已有武将正在驯化此人");
    // Costs 10 life for levels 0 to 9 and 10 more for every further ten: a pirate of level 25
    // costs 30. It is worked out before the level may be reset below.
    job.tire(10 * (pirate["level"].toInt() / 10 + 1));
    if (!past["lastid"] || past["lastid"] == job.general()["id"])
        lord.takeProps(tamingProp);
    else
        setLevel(lord, gid, 0);
    // "lastid" holds the general's id for the next comparison of tamers, and "beingXunhua" his
    // key, by which he is looked up among the generals.
    lord.set(generalPath(gid) + ".beDomestication",
        record({ { "lastid", job.general()["id"] }, { "beingXunhua", job.gid } }));
    return 3 * errandTime;
}

std::string finishTaming(const Job& job)
{
    constexpr int levelsOfOneTaming = 5, tameLevel = 15;
    auto& lord = job.lord;
    const auto gid = job.order["target"], pirate = lord["2.gens"][gid];
    if (!pirate)
        return "倭寇已经不在牢中";
    const auto name = nameOf(lord.world, pirate);
    const int level = std::min(pirate["level"].toInt() + levelsOfOneTaming, lord.world.pubinfo()["maxLevel"].toInt());
    // From level 0, tamings lead to 5, 10 and 15, so the third one makes a pet. If the tamer
    // already has one, the pirate only gains levels and stays in jail.
    if (level < tameLevel || job.general()["wochong"]["liNum"].toInt() > 0) {
        setLevel(lord, gid, level);
        return name + "的野性渐消，升到了" + std::to_string(level + 1) + "级";
    }
    job.set("wochong",
        record({ { "liNum", 1 }, { "li0id", pirate["id"] }, { "li0level", 0 }, { "li0exp", 0 }, { "li0Addper", 0 },
            { "hurtType0", 0 }, { "hurtType0Time", 0 } }));
    // The pirate now lives on only in the tamer's "wochong", so his own record is removed, after
    // his id has been copied.
    lord.removeGeneral(gid);
    return name + "成了" + job.name() + "的倭宠";
}

}

std::string Job::name() const { return nameOf(lord.world, general()); }

// Takes the life when the work begins; interrupted work doesn't give it back. A general may be
// left with exactly 0.
void Job::tire(int life) const
{
    require(general()["life"].toInt() >= life, name() + "体力不足，需要" + std::to_string(life) + "点");
    set("life", general()["life"].toInt() - life);
}

int distanceBetween(const World& world, const Value& oneCity, const Value& otherCity)
{
    constexpr double pixelsOfUnit = 60;
    const auto places = world.sample["cityPlaces"], one = places[oneCity.toText()], other = places[otherCity.toText()];
    const auto along = [&](const char* axis) { return one[axis].toNumber() - other[axis].toNumber(); };
    // The straight distance in units of 60 pixels, cut to a whole number, plus 1: offsets of 180
    // and 240 give 300 pixels and thus 6. Even the same place gives 1, so a move takes at least a
    // minute.
    return 1 + static_cast<int>(std::hypot(along("x"), along("y")) / pixelsOfUnit);
}

const Work* errandOf(int workType)
{
    // The position in this table decides which type an entry serves, so the order must match the
    // constants for the types of work. The upper bound below fits the index only while `restWork`
    // is 1: the eight entries then serve types 1 to 8. Other types give null, which `workOf`
    // refuses.
    static constexpr Work errands[] { { beginRest, finishRest }, { beginMove, finishMove },
        { beginRepair, finishRepair }, { beginSearch, finishSearch }, { beginPersuasion, finishPersuasion },
        { beginSpying, finishSpying }, { beginRescue, finishRescue }, { beginTaming, finishTaming } };
    return workType >= restWork && workType <= std::ssize(errands) ? &errands[workType - restWork] : nullptr;
}

}
