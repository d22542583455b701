/*
 * Answers the wizard's questions from the player's data, the city records and the tables in
 * pubinfo(). City choice rests on neighbours, which sorts adjacent cities by isHeld; the choice of
 * generals rests on generalsIn for who is present and hindrance for who is barred. No result is
 * stored, so each call works from the data of that moment.
 */
#include "attackRules.h"

#include "module/gendetails/rules/genRules.h"
#include "module/shell/lookUps.h"
#include "services/Split.h"
#include "services/Utilities.h"
#include "words/words.h"

#include <set>

namespace game::AttackRules {

namespace {

bool isHeld(const std::string& key)
{
    // A record alone is not enough: isLordsCity must accept it too. A city without a record counts
    // as not held.
    const auto city = playerData(Collection::cities)[key];
    return city && isLordsCity(city);
}

Value neighbours(const std::string& key, bool areHeld)
{
    const auto found = list();
    // With areHeld true, "3@7" yields only "city7" if city3 is not held. Numbers without a city
    // record are skipped.
    for (const auto& number : BaseFun::split(cityRow(cityRecord(key)["id"])["traffic"].toText(), '@'))
        if (const auto neighbour = cityKey(number); cityRecord(neighbour) && isHeld(neighbour) == areHeld)
            found.push(neighbour);
    return found;
}

/** The table rows that restrict attacks on this city to generals of one element. */
std::vector<Value> elementRows(const std::string& target)
{
    std::vector<Value> rows;
    for (const auto* table : { "unofficialHistoryCitys", "unofficialHistoryCitysThree" })
        for (const auto& row : pubinfo()[table].items())
            if (cityKey(row["id"]) == target)
                rows.push_back(row);
    return rows;
}

bool hasWrongElement(const Value& general, const std::string& target)
{
    const auto element = generalRow(general["id"])["attribute"];
    // A general without an element passes. One row with a different element bars him, even if
    // another row matches.
    return element != nullptr && !element.toText().empty()
        && std::ranges::any_of(
            elementRows(target), [&](const Value& row) { return row["shuxing"].toText() != element.toText(); });
}

bool isWornOut(const Value& general)
{
    const double life = general["life"].toNumber();
    // Both limits must be undercut: with a ratio of 0.5, say, 120 of 300 is below 150 but not
    // below 100, so the general may go.
    return life < general["maxLife"].toNumber() * pubinfo()["genWarOutLifePer"].toNumber() && life < 100;
}

double startOfToday() { return Date { serverMilliseconds() }.utcDay() * 86400000; }

bool mayAttackOthersToday(const Value& general)
{
    const auto allowance = ownPrivilege("privilege24").toInt();
    // A negative allowance means no limit; 3 permits an attack while fewer than 3 are counted.
    return allowance < 0 || Value(genRules::GetGenAttotherTime(general)).toInt() < allowance;
}

bool mayAttackAtHomeToday(const Value& general, const std::string& target)
{
    constexpr int smallArmy = 10; // the daily limit does not apply to a player with this many generals or fewer
    const auto last = general["attPcRecentTime"];
    // Any one of these conditions is enough to permit the attack; the count matters only if the
    // last attack is later than startOfToday().
    return !last || !(BaseFun::CreateDate(last.toText()).time > startOfToday())
        || general["attPcRecentTimes"].toInt() < pubinfo()["oneDayAttLowLoyalty"].toInt()
        || kindOf(cityRecord(target)) >= CityKind::bandits || playerData("4.genTotalNum").toInt() <= smallArmy;
}

}

Value departures(const std::string& target)
{
    if (!target.empty())
        return neighbours(target, true);
    const auto held = list();
    for (const auto& [key, city] : playerData(Collection::cities).fields())
        if (isLordsCity(city))
            held.push(key);
    return held;
}

Value targets(const std::string& departure) { return neighbours(departure, false); }

std::optional<std::string> missingPrerequisite(const std::string& target)
{
    const auto table = pubinfo()["attackCityPreCfg"];
    std::optional<std::string> tip;
    std::set<std::string> visited;
    for (auto city = target; table[city];) {
        if (!visited.insert(city).second)
            return {}; // a cycle in the table: leave the decision to the server
        const auto link = table[city];
        city = link["preCity"].toText();
        if (isHeld(city))
            break;
        // Each pass overwrites the tip, so the deepest missing city wins: if C needs B, B needs A,
        // A has no row and none is held, the tip in B's row is returned. If A is held, the loop
        // breaks first and the tip in C's row stands.
        tip = link["noPreTip"].toText();
    }
    return tip;
}

std::string requiredElement(const std::string& target)
{
    const auto rows = elementRows(target);
    return rows.empty() ? "" : elementName(rows.front()["shuxing"]);
}

std::vector<Field> generalsIn(const std::string& city)
{
    auto generals = playerData(Collection::generals).fields();
    std::erase_if(generals, [&](const Field& general) {
        return general.value["cityID"] != numberOfKey(city) || !isInService(general.value);
    });
    return generals;
}

std::string hindrance(const Value& general, const std::string& target, bool isOwnWorld)
{
    // The first reason found wins, so a worn-out general of the wrong element gets "tip4".
    if (hasWrongElement(general, target))
        return "tip4";
    if (isWornOut(general))
        return "tip2";
    return (isOwnWorld ? mayAttackAtHomeToday(general, target) : mayAttackOthersToday(general)) ? "" : "tip3";
}

}
