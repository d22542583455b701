/*
 * Resets the paging to the one key "city0" under the uid held by ConstInfo, and adds the three
 * fields to the properties that ISwitch already offers by name.
 */
#include "switchCityDetail.h"

#include "app/ConstInfo.h"
#include "runtime/core/PropertyTable.h"

namespace game {

void switchCityDetail::clearStyle()
{
    cityid = list({ "city0" });
    cityIndex = 0;
    UID = ConstInfo::getInstance().uid;
}

const PropertyTable& switchCityDetail::properties() const
{
    static const PropertyTable table(ISwitch::properties(),
        { { "cityid", &switchCityDetail::cityid }, { "cityIndex", &switchCityDetail::cityIndex },
            { "UID", &switchCityDetail::UID } });
    return table;
}

}
