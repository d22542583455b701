#pragma once

#include "game.h"
#include "module/cellarAlchemy/constInfo/CellarAlchemyNames.h"
#include "runtime/core/App.h"
#include "runtime/data/Value.h"

#include <string>
#include <vector>

namespace game {

/** A city's cellar or furnace. */
struct ProductionBuilding {
    enum State { unbuilt = -1, idle, upgrading, producing };

    int level = 0;
    int nowType = unbuilt;
    double remainTime = -1; // milliseconds left of its job; -1 without a job

    bool exists() const { return level > 0 || nowType >= idle; }
};

/** Milliseconds left of a job, or -1. Side effect: an expired job is set to idle in the player's data. */
double curCellarStatus(const Value& job);

/** A snapshot of a city's cellar and furnace. */
class CityDataStruct final : public Object {
public:
    /** Reads the player's data. */
    explicit CityDataStruct(const std::string& cityID);

    const std::string cityID; // "city12"
    const std::string cid; // "12"
    std::string cityName;
    bool isMine = false; // the city is the player's, or the player rents its buildings
    ProductionBuilding cellar;
    ProductionBuilding alchemy;

    const ProductionBuilding& building(int tab) const { return tab == ProductionTab::cellar ? cellar : alchemy; }
};

using ProductionCities = std::vector<Ref<CityDataStruct>>;

/** The cities of a tab, sorted: the player's own by descending building level, then the foreign ones. */
ProductionCities InitCityData(int tab);

}
