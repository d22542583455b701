#pragma once

#include "MapMask.h"
#include "runtime/data/Value.h"

namespace game {

/** The screen around the map: it hears of taps, and says what shows beside the cities. */
class MapScreen {
public:
    Ref<MapMask> mapMask; // what the map is dimmed with while the player picks a city

    /** No other screen lies on top. The GPU stage gets every touch that nobody stops, theirs too. */
    virtual bool takesTouches() const { return true; }
    /** Clouds cover the whole map. */
    virtual bool IsCloud() const = 0;
    /** The keys of the cities that the player may pick. */
    virtual Value sltCityArr() const = 0;

    virtual void clickCity(const std::string& key) = 0;
    /** The ground was tapped, or a drag on it has ended. */
    virtual void clickMap() = 0;
    /** The horse has come to its city. */
    virtual void completeMovingHorseForMapContain() = 0;

protected:
    ~MapScreen() = default;
};

}
