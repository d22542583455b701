#pragma once

#include "game.h"
#include "runtime/core/App.h"
#include "runtime/data/Value.h"

namespace game {

/** Which cities the list shows. */
struct CityListStyle {
    std::string UID; // the lord whose cities are listed
    Value switch_showCityType; // kinds to show, -1 for the player's own; absent: all
    Value switch_showCityMaster; // masters' ids, -1 for no master; absent: all
    int switch_hideCityLowerLevel = 0; // the lowest stored level that is shown
    int control_selectMaxCitysNum = 0; // unless 0, a tap on a row does nothing
    std::string control_selectCitysTip; // shown under the list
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
