#pragma once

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
    double remainTime = -1; // milliseconds of its job; -1 without one

    bool exists() const { return level > 0 || nowType >= idle; }
};

/** Milliseconds left of a job, or -1. One whose time is over is marked as idle, in the player's data itself. */
double curCellarStatus(const Value& job);

/** A city's two buildings, as they were when it was made. */
class CityDataStruct final : public Object {
public:
    /** Reads the player's data. */
    explicit CityDataStruct(const std::string& cityID);

    const std::string cityID; // "city12"
    const std::string cid; // "12"
    std::string cityName;
    bool isMine = false; // own, or its buildings are rented
    ProductionBuilding cellar;
    ProductionBuilding alchemy;

    const ProductionBuilding& building(int tab) const { return tab == 0 ? cellar : alchemy; }
};

using ProductionCities = std::vector<Ref<CityDataStruct>>;

/** The cities that a tab lists, in its order: the player's highest buildings first, foreign cities last. */
ProductionCities InitCityData(int tab);

}
