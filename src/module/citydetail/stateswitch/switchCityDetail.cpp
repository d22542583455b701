#include "switchCityDetail.h"

#include "app/ConstInfo.h"

namespace game {

void switchCityDetail::clearStyle()
{
    cityid = list({ "city0" });
    cityIndex = 0;
    UID = ConstInfo::getInstance().uid;
}

}
