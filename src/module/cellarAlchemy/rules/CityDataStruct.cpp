/*
 * Turns the player's city records into the sorted rows of a tab. `InitCityData` walks the city
 * slots, takes a snapshot of each listed city and inserts it where `placeAmong` points. A snapshot
 * reads both buildings through `curCellarStatus`, which writes to the shared record too, so merely
 * listing the cities can end an expired job.
 */
#include "CityDataStruct.h"

#include "module/shell/lookUps.h"
#include "words/words.h"

#include <algorithm>

namespace game {

namespace {

constexpr int ShowAllCityMin = 5; // foreign cities are listed too when the player has more cities than this

ProductionBuilding readBuilding(const Value& level, const Value& job)
{
    // The time is read before `nowType`, because that call may just have set an expired job to
    // idle.
    ProductionBuilding building { .level = level.toInt(), .remainTime = curCellarStatus(job) };
    if (job.has("nowType"))
        building.nowType = job["nowType"].toInt();
    else if (building.level > 0)
        building.nowType = ProductionBuilding::idle;
    return building;
}

auto placeAmong(const ProductionCities& rows, const CityDataStruct& city, int tab)
{
    const auto& building = city.building(tab);
    // Equal levels keep the order of their slots: a level 3 building arriving at own rows of
    // levels 5, 3 and 1 goes before the 1.
    if (building.exists())
        return std::ranges::find_if(
            rows, [&](const auto& row) { return !row->isMine || row->building(tab).level < building.level; });
    if (!city.isMine)
        return rows.end();
    return std::ranges::find_if(rows, [&](const auto& row) { return !row->building(tab).exists(); });
}

}

double curCellarStatus(const Value& job)
{
    if (job["nowType"].toInt() == ProductionBuilding::idle)
        return -1;
    const double left = std::round((job["doNeedTime"].toNumber() + secondsUntil(job["doStartTime"])) * 1000);
    // The cap keeps even an endless job finite, and its 1e9 seconds still fit the int that the
    // duration text converts to.
    if (left > 0)
        return std::min(left, 1e12);
    job.set("nowType", 0);
    return -1;
}

CityDataStruct::CityDataStruct(const std::string& cityID)
    : cityID(cityID)
    , cid(std::to_string(numberOfKey(cityID)))
{
    const auto city = cityRecord(cityID);
    const auto rent = city["rentCellarAlchemy"];
    cityName = cityRow(city["id"])["name"].toText();
    isMine = isLordsCity(city) || (rent && rent != 0);
    cellar = readBuilding(city["cellarLv"], city["jiu"]);
    alchemy = readBuilding(city["alchemyLv"], city["dan"]);
}

ProductionCities InitCityData(int tab)
{
    const bool listsForeign = playerData("4.getCityNum").toInt() > ShowAllCityMin;
    const int slots = pubinfo()["CITYNUM"].toInt();
    ProductionCities rows;
    for (int slot = 0; slot < slots; ++slot) {
        const auto city = cityRecord(slot);
        if (!city || isSpecialCity(city) || !(listsForeign || isLordsCity(city)))
            continue;
        const auto row = make<CityDataStruct>(cityKey(slot));
        rows.insert(placeAmong(rows, *row, tab), row);
    }
    return rows;
}

}
