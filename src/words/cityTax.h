#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** What a city pays at the end of a tax period. */
struct CityTax {
    int copper = 0;
    int food = 0;
};

/** What raises or lowers the taxes of all cities of a lord. */
struct TaxInfluences {
    bool isGrudged = false;
    bool isTradeBlessed = false;
    bool isFarmingBlessed = false;
};

/** The same for the server that pays it and the client that promises it. `generals` are the lord's, by key. */
CityTax taxOfCity(const Value& city, const Value& generals, const Value& pubinfo, const TaxInfluences& influences);

/** The share that a post's holders add. Only those count who are in the city and not at work. */
double bonusOfPost(const Value& city, const char* post, const Value& generals, const Value& pubinfo);

}
