#pragma once

#include "game.h"
#include "runtime/core/App.h"
#include "runtime/data/Value.h"

#include <map>

namespace game {

/** Picks the description in a city's pop-up, by the city's kind and by whose world it is in. */
class describeCity final : public Object {
public:
    static describeCity& getInstance() { return single<describeCity>(); }

    describeCity();

    /** Null when there is no description. `city` is a record in the world of `mapUid`. */
    Value describeCityByCityData(const std::string& mapUid, const Value& city) const;

private:
    void registerOffDesc(const char* countKey, const char* textKey, std::initializer_list<const char*> pools);
    std::string poolOf(const Value& city, bool isOwnWorld) const;
    bool canAttack(int city) const;
    Value createRandomDesc(const std::string& pool) const;

    OnlyOne<describeCity> onlyOne { "This is a singleton." };
    Value pubinfo;
    std::map<std::string, std::vector<std::string>> describe; // by pool
};

}
