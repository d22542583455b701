#pragma once

#include "app/ISwitch.h"
#include "runtime/core/App.h"
#include "runtime/data/Value.h"

namespace game {

/**
 * What the map shows when it opens next. A module that wants the player to pick a city clears this, sets `type`, the
 * cities and where the answer goes, and opens the map. The answer is { callBackObj, cityid }, with an empty key when
 * the player went back without a city.
 */
class switchMap final : public ISwitch {
public:
    static constexpr int MAPTYPE_NORMAL = 1;
    static constexpr int MAPTYPE_SELECT = 2;

    static switchMap& getInstance() { return single<switchMap>(); }

    int type = MAPTYPE_NORMAL;

    // For picking a city.
    Value sltCityArr = list(); // keys of the cities that can be picked
    Value markCityArr = list(); // keys of the cities that it is about; the first stands in the middle
    std::string moduleName; // where the answer goes
    std::string commandName;
    Value callBackObj; // comes back with it
    std::string errTip; // is shown when there is no city to pick
    bool selectFinishOpen = false; // opens `openModuleName` before the answer is sent
    std::string openModuleName;

    std::optional<Point> midPos; // what the map showed in its middle when it was closed
    Value tipData; // whose world it is: uid, nickName, getCityNum; nothing for the own one
    Value mcCitysCtype = record(); // by city key: the clip that plays when the player takes the city
    bool isFightRelease = false; // a fight has closed the map

    /** Keeps the middle, the clips and the fight. */
    void clearStyle() override;
    void setStyle(Point middle) { midPos = middle; }

private:
    OnlyOne<switchMap> onlyOne { "switchMap Singleton already constructed!" };
};

}
