/*
 * Takes a base amount from the city's level and multiplies it by one rate for copper and another
 * for food. A rate starts at 1 and adds up the shares of research, the post's holders, a blessing
 * and the tax level, so these shares do not multiply each other.
 */
#include "cityTax.h"

#include "words.h"

#include "services/Arithmetic.h"

namespace game {

double bonusOfPost(const Value& city, const char* post, const Value& generals, const Value& pubinfo)
{
    const int number = city["cid"].otherwise(city["id"]).toInt(); // the client keeps its own copy of the number
    const auto holders = std::ranges::count_if(city[post].items(), [&](const Value& key) {
        const auto general = generals[key];
        return general && isInService(general) && general["workType"].toInt() == 0
            && general["cityID"].toInt() == number;
    });
    // The table begins with the share for one holder, so two holders read entry 1.
    return holders > 0 ? pubinfo["cityAppend"][post][holders - 1].toNumber() : 0;
}

CityTax taxOfCity(const Value& city, const Value& generals, const Value& pubinfo, const TaxInfluences& influences)
{
    constexpr double blessing = 10;
    const auto byLevel = pubinfo["taxBaseValue"].otherwise(list({ 10, 50, 75, 100, 130, 160, 200, 240, 300, 600, 900,
        1200, 1600, 2000, 2400, 2800, 3200, 3700, 5500, 7500, 9500, 11500, 13500, 15000, 20000 }));
    // A grudge halves in whole numbers: level 2 of the built-in list gives 37 instead of 75.
    const int whole = byLevel[city["level"].toInt()].toInt(), base = influences.isGrudged ? whole / 2 : whole;
    const double research = pubinfo["cityResearchAddPct"][city["scientificLevelUp"].toInt()].toNumber() / 100;
    const auto rate = [&](const char* post, bool isBlessed, const char* levelField, const char* ratios) {
        const int level = city[levelField].toInt();
        // A tax level of 0 adds nothing, and the ratio table is not read.
        return 1 + research + bonusOfPost(city, post, generals, pubinfo) + (isBlessed ? blessing : 0)
            + (level > 0 ? pubinfo[ratios][level].toNumber() : 0);
    };
    return { .copper
        = Arithmetic::wholePart(base * rate("arr0", influences.isTradeBlessed, "moneyTaxLevel", "moneyTaxRatio")),
        .food = Arithmetic::wholePart(base * pubinfo["cityGetMoneyFoodsProportion"].toNumber()
            * rate("arr1", influences.isFarmingBlessed, "foodsTaxLevel", "foodsTaxRatio")) };
}

}
