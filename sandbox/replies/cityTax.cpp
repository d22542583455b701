/*
 * Runs the timer that each city uses for both tax periods and upgrades. When the client reports
 * that time is up, endPeriod looks at the stored timer and the city's status, then either pays the
 * tax or raises the level, and starts a new tax period in both cases. Ingots can shorten an
 * upgrade, and a preview computes the tax without paying it. The upgrade itself is begun in
 * cityWorks.cpp, which sets the status and the timer that are read here.
 */
#include "server/Generals.h"
#include "server/Replies.h"

#include "app/BusinessType.h"
#include "services/Arithmetic.h"
#include "words/cityTax.h"

namespace sandbox {

namespace {

namespace BusinessType = game::BusinessType;
namespace CityStatus = game::CityStatus;

constexpr int taxPeriod = 600; // seconds
constexpr int ingotsOfMinute = 1;

/** Each tax period adds people, if the city's population post is filled. */
void settleNewcomers(Lord& lord, const Value& city)
{
    // The post's bonus is a factor on this number: 0.15 would bring 30 people. A result of 0
    // writes nothing.
    constexpr int passersBy = 200;
    if (const int people = game::Arithmetic::wholePart(
            passersBy * game::bonusOfPost(city, "arr2", lord["2.gens"], lord.world.pubinfo())))
        lord.add(cityPath(city["id"]) + ".pNum", people);
}

Goods taxOf(const Lord& lord, const Value& city)
{
    const auto tax = game::taxOfCity(city, lord["2.gens"], lord.world.pubinfo(),
        { .isGrudged = !hasCome(lord["0.analytics.beGrudged.endTime"]),
            .isTradeBlessed = lord.isBlessedBy(13),
            .isFarmingBlessed = lord.isBlessedBy(14) });
    return { .copper = tax.copper, .food = tax.food };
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
    if (city["status"].toInt() == CityStatus::collecting) {
        lord.give(taxOf(lord, city));
        settleNewcomers(lord, city);
        return lord.notify(Event::taxCollected);
    }
    // An upgrade pays no tax when it ends. Only maxLife grows with the level, not life, so the
    // walls may need repair before upgradeCity accepts the next one.
    const int level = city["level"].toInt() + 1;
    lord.change(path,
        { { "level", level }, { "status", CityStatus::collecting },
            { "maxLife", lord.world.pubinfo()["cityMaxLife"][level] } });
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
    require(city["status"].toInt() != CityStatus::collecting, "这座城池没有在升级");
    // Started minutes count in full. With 130 seconds left, 3 minutes are the most that can be
    // bought, which ends the upgrade; buying 2 leaves 10 seconds.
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
    // Also follows a purchase, so an upgrade whose time was bought off completely ends within the
    // same request.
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
