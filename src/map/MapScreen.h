#pragma once

#include "MapMask.h"
#include "runtime/data/Value.h"

namespace game {

/** What `MapContain` needs from its screen: callbacks for taps, and what to show besides the cities. */
class MapScreen {
public:
    Ref<MapMask> mapMask; // dims the map while the player picks a city

    /**
     * False while another screen is on top. Needed because that screen's unstopped touches also reach the GPU stage.
     */
    virtual bool takesTouches() const { return true; }
    /** Whether clouds cover the whole map. */
    virtual bool IsCloud() const = 0;
    /** The keys of the cities that the player may pick. */
    virtual Value sltCityArr() const = 0;

    virtual void clickCity(const std::string& key) = 0;
    /** The ground was tapped, or a drag on it has ended. */
    virtual void clickMap() = 0;
    /** The horse has reached its destination. */
    virtual void completeMovingHorseForMapContain() = 0;

protected:
    ~MapScreen() = default;
};

}
