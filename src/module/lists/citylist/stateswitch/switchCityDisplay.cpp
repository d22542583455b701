/*
 * Resets the list's filters and sorting to their defaults and selects `ConstInfo`'s own `uid`.
 */
#include "switchCityDisplay.h"

#include "app/ConstInfo.h"

namespace game {

void switchCityDisplay::clearStyle()
{
    static_cast<CityListStyle&>(*this) = {};
    UID = ConstInfo::getInstance().uid;
}

}
