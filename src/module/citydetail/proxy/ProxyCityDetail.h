#pragma once

#include "app/BusinessType.h"
#include "app/CProxy.h"

namespace game {

/** Talks to the game server about a city. */
class ProxyCityDetail final : public CProxy {
public:
    /** Gives the post "arr0", "arr1" or "arr2" its whole new list of generals' keys. */
    void CityAppointGens(const std::string& apendName, const Value& apendArr, const std::string& cityID)
    {
        send(BusinessType::CITY_APPOINT_GENS,
            record({ { "apendName", apendName }, { "apendArr", apendArr }, { "cityID", cityID } }),
            { .tip = true, .progress = true });
    }
};

}
