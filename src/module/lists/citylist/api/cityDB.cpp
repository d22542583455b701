/*
 * Turns city records into the rows of the list: which cities appear, what their cells say and how
 * they sort. `upCityData` stores a record and decides whether its figures may be shown, and must
 * run again when the record changes. `figureOf` then yields the number from which both `wordsOf`
 * and `obtainPow` work, so text and sort order agree. The counts of generals come from outside the
 * record, through `CountGensNum`, and stay 0 until it has run.
 */
#include "cityDB.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "module/lists/citylist/stateswitch/switchCityDisplay.h"
#include "module/shell/lookUps.h"
#include "services/CalculateColor.h"
#include "services/Utilities.h"

namespace game {

cityDB::cityDB(const Value& city, const ListedLord& lord)
    : lord(lord)
{
    upCityData(city);
}

void cityDB::upCityData(const Value& city)
{
    curCityData = city;
    const bool isOwnList = lord.uid == ownUid();
    // On the player's own list the report's key is `_` and the city's key; on another lord's it
    // starts with `currentMapUid`.
    const auto report = playerData(
        "1.intelligence")[(isOwnList ? "" : ConstInfo::getInstance().currentMapUid) + '_' + cityKey(cid())];
    // Even on the player's own list, a city that is not the lord's needs a report that has not
    // expired.
    isShowAllData = (isOwnList && isLordsCity(city)) || (report && secondsUntil(report["expTime"]) > 0);
}

// The counts of generals and the status are given even for a city whose other figures are hidden.
std::optional<int> cityDB::figureOf(int column) const
{
    const auto shown
        = [&](const Value& figure) { return isShowAllData ? std::optional(figure.toInt()) : std::nullopt; };
    switch (column) {
    case CityColumn::jobGens:
        return counts.jobGensNum;
    case CityColumn::oppositionGens:
        return counts.oppositionGensNum;
    case CityColumn::inJailGens:
        return counts.inJailGensNum;
    case CityColumn::defense:
        return shown(curCityData["life"]);
    case CityColumn::population:
        return shown(curCityData["pNum"]);
    case CityColumn::tax:
        return shown(tax().copper);
    case CityColumn::requisitions:
        return shown(tax().food);
    case CityColumn::status:
        // An upgrade outranks war: 1100 for both, 1000 for an upgrade alone, 100 for war alone.
        return (curCityData["status"] == CityStatus::upgrading ? 1000 : 0) + (curCityData["isWar"] == 1 ? 100 : 0);
    default: // the name column also sorts by level
        // A stored level of 4 is shown as 5.
        return shown(curCityData["level"].toInt() + 1.0);
    }
}

WordedRow::Words cityDB::wordsOf(int column) const
{
    if (column == CityColumn::cityName)
        return { cityRow(curCityData["id"])["name"].otherwise("").toText() };
    if (column == CityColumn::master)
        return { master() };
    const auto figure = figureOf(column);
    if (!figure)
        return { LanguageInfo::text("UnKnownPropertyStr") };
    return { std::to_string(*figure), column == CityColumn::defense ? defenseColor() : 0xFFFFFF };
}

std::int64_t cityDB::obtainPow(int column) const
{
    constexpr std::int64_t step = 1000;
    const bool isLords = isLordsCity(curCityData);
    // A `masterID` of 7 weighs 1107000 if the city is the lord's and its figures are shown, but
    // 7000 if neither holds.
    if (column == CityColumn::master)
        return (curCityData["masterID"].toInt() + (isLords ? step : 0) + (isShowAllData ? 100 : 0)) * step;
    return figureOf(column).value_or(0) * step + (isLords ? 100 : 0);
}

std::string cityDB::master() const
{
    if (isLordsCity(curCityData))
        return decodedName(lord.profile["nickName"]);
    const auto id = curCityData["masterID"];
    const bool hasMaster = kindOf(curCityData) == CityKind::computers || isSpecialCity(curCityData);
    // A missing id, general or table row ends in the text for no master.
    const auto general = hasMaster && !id.toText().empty() ? lord.generals[generalKey(id)] : Value();
    const auto row = general ? generalRow(general["id"]) : Value();
    return row ? generalName(row) : LanguageInfo::text("cityList_noMaster");
}

CityTax cityDB::tax() const
{
    const auto player = playerData(Root::record);
    return taxOfCity(curCityData, lord.generals, pubinfo(),
        { .isGrudged = serverSeconds() < player["analytics"]["beGrudged"]["endTime"].toNumber(),
            .isTradeBlessed = isBlessed("god13", player["myGodData"]),
            .isFarmingBlessed = isBlessed("god14", player["myGodData"]) });
}

std::uint32_t cityDB::defenseColor() const
{
    return CalculateColor::GetLifeColor(curCityData["life"].toInt(), curCityData["maxLife"].toInt());
}

std::vector<Value> extractDisplayCitysData(const Value& citys)
{
    const auto& opening = switchCityDisplay::getInstance();
    // An empty or absent filter admits every value.
    const auto admits
        = [](const Value& wanted, int value) { return wanted.size() == 0 || BaseFun::holds(wanted, value); };
    // By type, a city passes if its own `ctype` is listed, or if it is the lord's and -1 is
    // listed.
    std::vector<Value> passed;
    for (const auto& [key, city] : citys.fields())
        if (city.isRecord() && city["level"].toInt() >= opening.switch_hideCityLowerLevel
            && admits(opening.switch_showCityMaster, city["masterID"].toInt())
            && (admits(opening.switch_showCityType, city["ctype"].toInt())
                || (isLordsCity(city) && admits(opening.switch_showCityType, -1))))
            passed.push_back(city);
    return passed;
}

void CountGensNum(const std::vector<Ref<cityDB>>& rows, const Value& generals)
{
    std::map<int, structCacuCity> byCity;
    for (const auto& [key, general] : generals.fields()) {
        auto& counts = byCity[general["cityID"].toInt()];
        const int standing = general["unem"].toInt();
        counts.jobGensNum += standing == Standing::serving;
        counts.oppositionGensNum += standing == Standing::free;
        counts.inJailGensNum += standing == Standing::jailed;
    }
    // A city without generals gets a fresh entry here, so its old counts are replaced by zeros.
    for (const auto& row : rows)
        row->counts = byCity[row->cid()];
}

}
