#pragma once

#include "game.h"
#include "runtime/core/App.h"
#include "runtime/data/Value.h"

namespace game {

/** Which cities the list shows. */
struct CityListStyle {
    std::string UID; // whose cities
    Value switch_showCityType; // -1 stands for the player's own ones; absent: all
    Value switch_showCityMaster; // ids of generals, -1 for none; absent: all
    int switch_hideCityLowerLevel = 0; // the lowest stored level that shows
    int control_selectMaxCitysNum = 0; // unless 0, a tap on a row does nothing
    std::string control_selectCitysTip; // under the list
    std::string sort_SortPowClass; // unsorted when empty
    bool sort_IsDescending = true;
};

/** What the list of cities shows when it opens next. */
class switchCityDisplay final : public Object, public CityListStyle {
public:
    static switchCityDisplay& getInstance() { return single<switchCityDisplay>(); }

    void clearStyle();
};

}
