// Upgrades, research, levels of tax, defenders and posts of a lord's cities.

#include "server/Generals.h"
#include "server/Replies.h"
#include "server/WorldTime.h"

#include "app/BusinessType.h"

namespace sandbox {

namespace {

// Multiplied by the level being researched: going from level 2 to 3 takes 30 minutes.
constexpr Seconds researchTimeOfLevel = 10 * minute;

// All conditions are tested before the price is paid. The tables are indexed by the present level,
// so entry 3 holds the cost of going from 3 to 4.
void upgradeCity(Call& call)
{
    const auto id = call.info["cityid"], city = call.lord.ownCity(id), pubinfo = call.world.pubinfo();
    const int level = city["level"].toInt();
    require(city["status"].toInt() == game::CityStatus::collecting, "这座城池正在升级");
    require(level < pubinfo["MAXCITYLEVEL"].toInt(), "这座城池已经是最高等级");
    // A timer at 0 means that tax is due. The upgrade would overwrite the timer, and that tax
    // would never be paid.
    require(city["timeRe"].toInt() > 0, "请先收税"); // the upgrade begins a new period
    require(city["life"].toInt() >= city["maxLife"].toInt(), "请先修缮城防");
    const auto people = pubinfo["cityUpdatePeopleArr"][level];
    require(city["pNum"].toInt() >= people.toInt(), "人口达到" + people.toText() + "才能升级");
    auto price = Goods::ofCost(pubinfo["cityUpdateMoney"][level].toInt());
    price.food = pubinfo["cityUpdateFoods"][level].toInt();
    call.lord.pay(price);
    const Seconds time = pubinfo["cityUpdateMinutes"][level].toInt() * minute;
    // The level stays as it is for now; endPeriod in cityTax.cpp raises it once the timer has run
    // out.
    call.lord.change(
        cityPath(id), { { "status", game::CityStatus::upgrading }, { "timeRe", time }, { "timeAll", time } });
}

// Price tables mix currency and goods under one kind of key: "userMoney" stands for ingots, and
// anything else is the id of a prop.
void addToPrice(Goods& price, const Value& item, const Value& amount)
{
    if (item == "userMoney")
        price.ingots += amount.toInt();
    else
        price.props.push_back({ item, amount.toInt() });
}

void startResearch(Call& call)
{
    const auto id = call.info["cityID"], city = call.lord.ownCity(id), pubinfo = call.world.pubinfo();
    const int level = city["scientificLevelUp"].toInt();
    require(city["scientificLevelOverTime"].toNumber() == 0, "这座城池的科研还没有完成");
    require(level < pubinfo["cityResearchMaxLv"].toInt(), "科研已经是最高等级");
    const auto cost = pubinfo["cityResearchCost"]["costProps"][level];
    Goods price;
    // The ids and amounts are parallel lists, matched by their place.
    for (const auto& [place, item] : cost["pid"].fields())
        addToPrice(price, item, cost["pnum"][place]);
    call.lord.pay(price);
    // The client hides the new level until the time is over.
    call.lord.change(cityPath(id),
        { { "scientificLevelUp", level + 1 },
            { "scientificLevelOverTime", now() + (level + 1) * researchTimeOfLevel } });
}

// The 0 marks the research as finished. Until it is set, startResearch refuses the city's next
// one.
void endResearches(Lord& lord)
{
    for (const auto& [key, city] : lord["1.citys"].fields())
        if (const auto end = city["scientificLevelOverTime"]; end.toNumber() > 0 && hasCome(end))
            lord.set(cityPath(key) + ".scientificLevelOverTime", 0);
}

void raiseTaxLevel(Call& call)
{
    const auto id = call.info["cityID"];
    const int level = call.lord.ownCity(id)["taxLevelUp"].toInt() + 1;
    // The table is keyed by the level to be reached, and a missing entry is what marks the highest
    // level.
    const auto cost = call.world.pubinfo()["levelofshuishou"][keyOf("lv", level)]["cost"];
    require(cost, "税收已经是最高等级");
    Goods price;
    for (const auto& [item, amount] : cost.fields())
        addToPrice(price, item, amount);
    call.lord.pay(price);
    // The three levels are raised together and kept equal.
    call.lord.change(cityPath(id), { { "taxLevelUp", level }, { "moneyTaxLevel", level }, { "foodsTaxLevel", level } });
}

/** The request names no city: it is the one that the generals are in. */
void setDefenders(Call& call)
{
    const auto keys = call.info["gidArr"].items();
    require(!keys.empty(), "请选择守将");
    // The first general decides which city is meant; the loop below refuses any who is elsewhere.
    const auto cityId = call.lord.ownGeneral(keys[0])["cityID"];
    const auto places = call.world.pubinfo()["cityActGenNumArr"][call.lord.ownCity(cityId)["level"].toInt()];
    require(std::ssize(keys) <= places.toInt(), "这座城池最多只能有" + places.toText() + "名守将");
    // All the old places are cleared first, including those of generals who stay. In the next loop
    // a place other than 0 can then only mean that the same general was sent twice.
    for (const auto& [key, general] : call.lord.ownGenerals())
        if (general["cityID"] == cityId && general["isAtt"].toInt() != 0)
            call.lord.set(generalPath(key) + ".isAtt", 0);
    int place = 0;
    for (const auto& key : keys) {
        const auto general = call.lord.ownGeneral(key);
        require(general["cityID"] == cityId && general["isAtt"].toInt() == 0, "守将必须是同一座城中不同的武将");
        // Places count from 1, because 0 means that a general isn't defending.
        call.lord.set(generalPath(key) + ".isAtt", ++place);
    }
}

/** The first seat takes an officer, the second a civilian. */
void fillPost(Call& call)
{
    const auto id = call.info["cityID"], city = call.lord.ownCity(id), post = call.info["apendName"];
    const auto seats = call.info["apendArr"];
    // The post's name becomes part of a path in the lord's tree, so only names found in the table
    // are let through.
    require(call.world.pubinfo()["cityAppend"][post] && seats.isList() && seats.size() <= 2, "没有这个职位");
    for (const auto& [seat, key] : seats.fields()) {
        // An unchanged holder is skipped, or he would be taken off his post and announced as newly
        // appointed.
        if (!key || key == city[post][seat])
            continue;
        const auto general = call.lord.idleGeneral(key);
        require(general["cityID"] == city["id"], "只能委任本城的武将");
        // The seat's number is compared directly with gtype, so the order of the list matters.
        require(call.world.general(general["id"])["gtype"] == seat, "每个职位先委任武官，再委任文官");
        // Clears the general's former post before the new list is written, so that he doesn't hold
        // two.
        call.lord.takeOffPosts(key);
        call.lord.notify(Event::appointed);
    }
    // The whole list replaces the old one, so a seat that was sent empty becomes vacant.
    call.lord.set(cityPath(id) + '.' + post.toText(), copyOf(seats));
}

/** Hands cities to a steward, or takes them back. */
template <bool isHosted> void setHosting(Call& call)
{
    require(call.info["cityid"].size() > 0, "请选择城池");
    for (const auto& id : call.info["cityid"].items()) {
        // The state is read anew for each id, so a city listed twice is refused the second time.
        require(bool(call.lord.ownCity(id)["isHosted"].toInt()) != isHosted,
            isHosted ? "这座城池已经托管了" : "这座城池没有托管");
        call.lord.set(cityPath(id) + ".isHosted", int(isHosted));
    }
}

const OnTimePassed researchesEnd { &endResearches };
const Replies cityWorks { {
    { game::BusinessType::CITY_UPDATE, &upgradeCity },
    { game::BusinessType::CITY_DEFENCE, &setDefenders },
    { game::BusinessType::CITY_APPOINT, &setHosting<true> },
    { game::BusinessType::CITY_APPOINT_CANCEL, &setHosting<false> },
    { game::BusinessType::CITY_APPOINT_GENS, &fillPost },
    { game::BusinessType::shuishouLvlUp, &raiseTaxLevel },
    { game::BusinessType::scientificLvlUp, &startResearch },
} };

}

}
