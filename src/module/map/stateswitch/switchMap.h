#pragma once

#include "app/ISwitch.h"
#include "runtime/core/App.h"
#include "runtime/data/Value.h"

namespace game {

/**
 * What the map shows when it opens next. To have the player pick a city, a module clears this, sets `type`, the cities
 * and the answer's notice, and opens the map. The answer is { callBackObj, cityid }; `cityid` is empty when the player
 * has cancelled.
 */
class switchMap final : public ISwitch {
public:
    static constexpr int MAPTYPE_NORMAL = 1;
    static constexpr int MAPTYPE_SELECT = 2;

    static switchMap& getInstance() { return single<switchMap>(); }

    int type = MAPTYPE_NORMAL;

    // For picking a city.
    Value sltCityArr = list(); // keys of the cities that can be picked
    Value markCityArr = list(); // keys of the cities to mark; the map is centred on the first
    std::string moduleName; // with `commandName`, the notice that carries the answer
    std::string commandName;
    Value callBackObj; // returned in the answer
    std::string errTip; // is shown when there is no city to pick
    bool selectFinishOpen = false; // opens `openModuleName` before the answer is sent
    std::string openModuleName;

    std::optional<Point> midPos; // the centre of the view when the map was closed
    Value tipData; // whose world it is: uid, nickName, getCityNum; absent for the player's own
    Value mcCitysCtype = record(); // by city key: the clip that plays when the player takes the city
    bool isFightRelease = false; // a fight has closed the map

    /** Keeps `midPos`, `mcCitysCtype` and `isFightRelease`. */
    void clearStyle() override;
    void setStyle(Point middle) { midPos = middle; }

private:
    OnlyOne<switchMap> onlyOne { "switchMap Singleton already constructed!" };
};

}
