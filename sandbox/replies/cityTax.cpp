#include "server/Replies.h"
#include "server/Updates.h"

#include "app/BusinessType.h"

namespace sandbox {

namespace {

namespace BusinessType = game::BusinessType;

constexpr int usualPeriod = 600; // seconds

/** Ends the periods of those cities of the player that are due: a new level, or else their taxes. */
Value endPeriods(const Value& player, const std::vector<Value>& cities)
{
    Updates updates(player);
    int foods = 0, money = 0;
    for (const auto& number : cities) {
        const auto key = "city" + number.toText();
        const auto city = player["1"]["citys"][key];
        if (!city || city["ctype"].toInt() != 0 || city["timeRe"].toInt() != 0)
            continue;
        const int level = city["level"].toInt();
        if (city["status"].toInt() != 0) {
            updates.set("1", "citys." + key + ".level", level + 1);
            updates.set("1", "citys." + key + ".status", 0);
        } else {
            foods += 60 * (level + 1);
            money += 100 * (level + 1);
        }
        updates.set("1", "citys." + key + ".timeRe", city["timeAll"].otherwise(usualPeriod));
    }
    const auto own = player["0"];
    if (foods > 0) {
        updates.set("0", "foods", own["foods"].toInt() + foods);
        updates.set("0", "gameMoney", own["gameMoney"].toInt() + money);
    }
    return record({ { "update", updates.list } });
}

Value endPeriodOfCity(World& world, const Question& question)
{
    return endPeriods(world.player(question.uid), { question.info["cityid"] });
}

Value collectTaxes(World& world, const Question& question)
{
    return endPeriods(world.player(question.uid), question.info["cityArr"].items());
}

const Replies cityTax { {
    { BusinessType::CITY_UP_OR_MONEY, &endPeriodOfCity },
    { BusinessType::CITY_TAX, &collectTaxes },
} };

}

}
