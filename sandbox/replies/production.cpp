/*
 * Runs the two workshops of each city through fitting out and production. A job is a record in the
 * city with a start, a duration and a type, while its product is noted apart under
 * "server.products", a root that givePlayer in shell.cpp doesn't hand out. startJob writes both
 * and finishJob clears both, whether time ran out or the lord paid for haste. finishDueJobs
 * settles whatever is over as time passes, so the handlers can take a producing job as unfinished.
 */
#include "app/BusinessType.h"
#include "server/Replies.h"
#include "words/words.h"

namespace sandbox {

namespace {

/** The field and table names of a workshop: the wine cellar or the alchemy furnace. */
struct Workshop {
    // The names job and level are keys in the city, conf and maxLevel lead into the public tables,
    // and verb is the prefix of the keys there.
    std::string job, level, conf, maxLevel, verb;
    int god; // this god's blessing makes instant completion free

    // For the cellar, the field "NeedFood" is found as "vintageNeedFood" in "cellarConfv2".
    Value table(const World& world, const std::string& field) const
    {
        return world.pubinfo()[conf + "v2"][verb + field];
    }
    std::string jobPath(const Value& city) const { return cityPath(city) + "." + job; }
    std::string productPath(const Value& city) const { return "server.products." + keyOf("city", city) + "." + job; }
};

// Tab 0 is the cellar; any other number is the furnace.
const Workshop& workshopOf(int tab)
{
    static const Workshop kinds[] { { "jiu", "cellarLv", "cellarConf", "maxCellarLv", "vintage", 9 },
        { "dan", "alchemyLv", "alchemyConf", "maxAlchemyLv", "alchemy", 10 } };
    return kinds[tab != 0];
}

constexpr int idle = 0, fittingOut = 1, producing = 2; // a job's `nowType`

bool isProducing(const Value& job) { return job["nowType"].toInt() == producing; }

// Fitting out blocks a workshop just as production does; only the message differs.
void requireIdle(const Value& job)
{
    require(job["nowType"].toInt() == idle, isProducing(job) ? "这里正在生产" : "这里还在整备");
}

Value jobFromNow(int type, const Value& seconds)
{
    return record({ { "doStartTime", dateOf(now()) }, { "doNeedTime", seconds }, { "nowType", type } });
}

Value usableCity(const Call& call)
{
    const auto city = call.lord.city(call.info["cityID"]);
    // The workshops can be used in the lord's own cities and in those where rentWorkshops has set
    // the flag.
    require(game::isLordsCity(city) || city["rentCellarAlchemy"].toInt(), "这座城池的作坊不归主公使用");
    return city;
}

/** Returns the description of the product. */
std::string finishJob(Lord& lord, const Workshop& kind, const Value& city)
{
    // Must be read before the next line removes it.
    const auto product = lord[kind.productPath(city)];
    lord.remove(kind.productPath(city));
    lord.set(kind.jobPath(city) + ".nowType", idle);
    // Fitting out has no product, so it ends with an empty description and no goods.
    return product ? lord.give({ .props = { { product, 1 } } }) : "";
}

void finishDueJobs(Lord& lord)
{
    for (const auto& [key, city] : lord["1.citys"].fields()) {
        for (const int tab : { 0, 1 }) {
            const auto job = city[workshopOf(tab).job];
            // Covers both kinds of job. One started at second 1000 and needing 600 is due from
            // 1600 on.
            if (job["nowType"].toInt() != idle && secondsOf(job["doStartTime"]) + job["doNeedTime"].toInt() <= now())
                finishJob(lord, workshopOf(tab), key);
        }
    }
}

/** The client shows the new level at once. From level 2 on, the workshop is then closed for a while. */
template <int tab> void raiseWorkshop(Call& call)
{
    const auto& kind = workshopOf(tab);
    const auto city = usableCity(call);
    const auto table = call.world.pubinfo()[kind.conf + "v1"];
    const int next = city[kind.level].toInt() + 1;
    // A running job blocks the upgrade, which would otherwise replace its record.
    requireIdle(city[kind.job]);
    require(next <= table[kind.maxLevel].toInt(), "已经是最高等级了");
    // Each need is paid by itself. The key "money" marks a cost; any other key is the id of a
    // prop.
    for (const auto& need : table["upgradeNeedMaterialArr"][next].items()) {
        const int amount = need["value"].toInt();
        call.lord.pay(need["key"] == "money" ? Goods::ofCost(amount) : Goods { .props = { { need["key"], amount } } });
    }
    call.lord.set(cityPath(call.info["cityID"]) + "." + kind.level, next);
    // A level without an entry here gets no job, so its workshop stays open.
    if (const auto seconds = call.world.sample["fittingOutSeconds"][next])
        call.lord.set(kind.jobPath(call.info["cityID"]), jobFromNow(fittingOut, seconds));
}

/** The material for a product; absent if this level can't make it. */
Value materialFor(const World& world, const Workshop& kind, int level, const Value& product)
{
    // Products of lower levels remain available. The column where the product stands also finds
    // its material, so both tables must keep the same order of columns.
    for (int reached = 1; reached <= level; ++reached)
        for (const auto& [column, id] : world.pubinfo()[kind.conf + "v1"][kind.verb + "Producs"][reached].fields())
            if (id == numberOf(product))
                return kind.table(world, "NeedMaterial")[column];
    return {};
}

void startJob(Call& call, const Workshop& kind, const Value& product)
{
    const auto city = usableCity(call), id = call.info["cityID"];
    const int level = city[kind.level].toInt();
    const auto material = materialFor(call.world, kind, level, product);
    requireIdle(city[kind.job]);
    require(material, "这里还造不出这件物品");
    // The material depends on the product, but its amount and the food depend on the workshop's
    // level, even for a product of a lower level.
    call.lord.pay({ .food = kind.table(call.world, "NeedFood")[level].toInt(),
        .props = { { material, kind.table(call.world, "NeedMaterialNum")[level].toInt() } } });
    // finishJob reads this note to know what to give; without it the job would end with nothing.
    call.lord.set(kind.productPath(id), product);
    call.lord.set(kind.jobPath(id), jobFromNow(producing, call.world.sample["productionSeconds"][level]));
    call.say("完成后可得" + call.world.prop(product)["name"].toText());
}

void payForHaste(Call& call, const Workshop& kind, const char* price)
{
    if (!call.lord.isBlessedBy(kind.god))
        call.lord.pay(Goods::ofCost(kind.table(call.world, price).toInt()));
}

// The tab is a template argument so that each workshop has a plain handler of its own for the
// table below.
template <int tab> void runWorkshop(Call& call)
{
    const auto& kind = workshopOf(tab);
    // One request serves two purposes: with a product it starts a job, without one it asks for the
    // running job's end.
    if (const auto product = call.info[kind.verb + "Producs"]) {
        startJob(call, kind, product);
        return;
    }
    // A job whose time is over has been credited already.
    const bool isRunning = isProducing(usableCity(call)[kind.job]);
    // Without haste there is nothing left to do: either the job is still running, which is
    // refused, or its product was given earlier.
    if (!call.info["isCompNow"].toInt()) {
        require(!isRunning, "还没有完成");
        return;
    }
    require(isRunning, "这里没有在生产");
    payForHaste(call, kind, "CompNow");
    call.say("得到" + finishJob(call.lord, kind, call.info["cityID"]));
}

void finishAllJobs(Call& call)
{
    const auto& kind = workshopOf(call.info["type"].toInt());
    int finished = 0;
    for (const auto& [key, city] : call.lord["1.citys"].fields()) {
        // Workshops being fitted out are left alone, as this request hurries production only.
        if (!isProducing(city[kind.job]))
            continue;
        finishJob(call.lord, kind, key);
        ++finished;
    }
    require(finished > 0, "没有正在生产的城池");
    // One price covers all cities: finishing five costs the same as finishing one.
    payForHaste(call, kind, "MultiCompNow");
}

void rentWorkshops(Call& call)
{
    const auto city = call.lord.city(call.info["cityid"]);
    require(game::kindOf(city) == game::CityKind::computers && !city["rentCellarAlchemy"].toInt(),
        "这座城池的作坊不能租用");
    call.lord.pay(Goods::ofCost(call.world.pubinfo()["rentCellarAlchmyMoney"].toInt()));
    // This single flag opens both workshops of the city, since usableCity asks for nothing else.
    call.lord.set(cityPath(call.info["cityid"]) + ".rentCellarAlchemy", 1);
    call.say("租用成功，可以在这里建造酒窖和丹炉了。");
}

const OnTimePassed dueJobs { &finishDueJobs };

const Replies production { {
    { game::BusinessType::cellarUpgrade, &raiseWorkshop<0> },
    { game::BusinessType::alchemyUpgrade, &raiseWorkshop<1> },
    { game::BusinessType::cellarMake, &runWorkshop<0> },
    { game::BusinessType::alchemyMake, &runWorkshop<1> },
    { game::BusinessType::FinishAllProduction, &finishAllJobs },
    { game::BusinessType::CITY_RentCelAlc, &rentWorkshops },
} };

}

}
