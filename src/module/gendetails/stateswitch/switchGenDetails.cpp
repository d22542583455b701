#include "switchGenDetails.h"

#include "app/ConstInfo.h"

namespace game {

void switchGenDetails::clearStyle()
{
    genList = list({ "g0" });
    index = 0;
    uid = ConstInfo::getInstance().uid;
}

}
