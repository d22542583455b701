#include "server/Generals.h"
#include "server/Replies.h"

#include "app/BusinessType.h"

namespace sandbox {

namespace {

namespace BusinessType = game::BusinessType;

constexpr int taxPeriod = 600; // seconds
constexpr int ingotsOfMinute = 1;

/** The names and numbers that affect one of a city's two yields, copper or food. */
struct Yield {
    const char* post;
    int god;
    const char* taxLevel;
    const char* taxRatios;
};
constexpr Yield commerce { "arr0", 13, "moneyTaxLevel", "moneyTaxRatio" };
constexpr Yield farming { "arr1", 14, "foodsTaxLevel", "foodsTaxRatio" };

/** The bonus from a post's holders. Only those count who are in the city and not at work. */
double bonusOfPost(const Lord& lord, const Value& city, const char* post)
{
    const auto officers = std::ranges::count_if(city[post].items(), [&](const Value& key) {
        const auto general = lord["2.gens"][key];
        return general && isInService(general) && general["workType"].toInt() == 0 && general["cityID"] == city["id"];
    });
    return officers > 0 ? lord.world.pubinfo()["cityAppend"][post][officers - 1].toNumber() : 0;
}

double bonusOf(const Lord& lord, const Value& city, const Yield& yield)
{
    const auto pubinfo = lord.world.pubinfo();
    const int taxLevel = city[yield.taxLevel].toInt();
    return bonusOfPost(lord, city, yield.post) + (lord.isBlessedBy(yield.god) ? 10 : 0)
        + (taxLevel > 0 ? pubinfo[yield.taxRatios][taxLevel].toNumber() : 0)
        + pubinfo["cityResearchAddPct"][city["scientificLevelUp"].toInt()].toNumber() / 100;
}

/** Each tax period adds people, if the city's population post is filled. */
void settleNewcomers(Lord& lord, const Value& city)
{
    constexpr int passersBy = 200;
    if (const int people = static_cast<int>(passersBy * bonusOfPost(lord, city, "arr2")))
        lord.add(cityPath(city["id"]) + ".pNum", people);
}

Goods taxOf(const Lord& lord, const Value& city)
{
    const auto pubinfo = lord.world.pubinfo();
    const int whole = pubinfo["taxBaseValue"][city["level"].toInt()].toInt();
    const int base = hasCome(lord["0.analytics.beGrudged.endTime"]) ? whole : whole / 2;
    const double share = pubinfo["cityGetMoneyFoodsProportion"].toNumber();
    return { .copper = static_cast<int>(base * (1 + bonusOf(lord, city, commerce))),
        .food = static_cast<int>(base * share * (1 + bonusOf(lord, city, farming))) };
}

/**
 * If the city's timer has run out, finishes its upgrade or pays its tax. Otherwise resends the timer to correct the
 * client.
 */
void endPeriod(Lord& lord, const Value& id)
{
    const auto city = lord.ownCity(id);
    const auto path = cityPath(id);
    if (city["timeRe"].toInt() > 0)
        return lord.set(path + ".timeRe", city["timeRe"]);
    lord.change(path, { { "timeRe", taxPeriod }, { "timeAll", taxPeriod } });
    if (city["status"].toInt() == 0) {
        lord.give(taxOf(lord, city));
        settleNewcomers(lord, city);
        return lord.notify(Event::taxCollected);
    }
    const int level = city["level"].toInt() + 1;
    lord.change(
        path, { { "level", level }, { "status", 0 }, { "maxLife", lord.world.pubinfo()["cityMaxLife"][level] } });
}

void previewTax(Call& call)
{
    const auto tax = taxOf(call.lord, call.lord.city(call.info["cityid"]));
    call.answer(record({ { "getMoney", tax.copper }, { "getFoods", tax.food } }));
}

/** Charges only for the minutes that are left. */
void speedUp(Lord& lord, const Value& id, int minutes)
{
    const auto city = lord.ownCity(id);
    require(city["status"].toInt() != 0, "这座城池没有在升级");
    const int left = city["timeRe"].toInt(), bought = std::min(minutes, (left + 59) / 60);
    lord.pay({ .ingots = bought * ingotsOfMinute });
    lord.set(cityPath(id) + ".timeRe", std::max(0, left - bought * 60));
}

void attendToCity(Call& call)
{
    if (call.info["getTax"].toInt() == 1)
        return previewTax(call);
    if (const int minutes = call.info["accelerate"].toInt(); minutes > 0)
        speedUp(call.lord, call.info["cityid"], minutes);
    endPeriod(call.lord, call.info["cityid"]);
}

void collectTaxes(Call& call)
{
    for (const auto& id : call.info["cityArr"].items())
        endPeriod(call.lord, id);
}

const Replies cityTax { {
    { BusinessType::CITY_UP_OR_MONEY, &attendToCity },
    { BusinessType::CITY_TAX, &collectTaxes },
} };

}

}
