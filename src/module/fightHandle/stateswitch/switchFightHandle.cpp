/*
 * Fills the wizard's shared state in one call, replacing what an earlier attack left there.
 */
#include "switchFightHandle.h"

#include "app/ConstInfo.h"

namespace game {

void switchFightHandle::configureSwitch(const std::string& departure, const std::string& target,
    const std::string& user, const Value& generals, bool moving, int conditions, const std::string& activity)
{
    departureCityID = user.empty() ? "" : departure;
    targetCityID = user.empty() ? "" : target;
    targetUID = user.empty() || user == "-1" ? ConstInfo::getInstance().uid : user;
    // Null generals become an empty list, so the wizard's size() checks make it ask for them.
    dispatchGensArr = generals.otherwise(list());
    movingStatus = moving;
    isMatchFightConditions = conditions;
    switch_activetyID = activity;
    targetCityType = -1;
}

}
