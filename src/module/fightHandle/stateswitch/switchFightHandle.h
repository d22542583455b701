#pragma once

#include "module/fightHandle/constInfo/FightHandleNames.h"
#include "runtime/core/App.h"
#include "runtime/data/Value.h"

namespace game {

using namespace rt;

/** What the attack wizard knows already. It asks for the cities and generals that are empty. */
class switchFightHandle final : public Object {
public:
    static switchFightHandle& getInstance() { return single<switchFightHandle>(); }

    enum Check { notChecked = -1, passed, failed };

    std::string departureCityID; // keys
    std::string targetCityID;
    std::string targetUID; // whose world the target lies in
    Value dispatchGensArr = list(); // keys
    bool movingStatus = true; // the march is done, or not wanted
    int isMatchFightConditions = notChecked;
    std::string switch_activetyID; // empty unless it is a challenge
    int targetCityType = -1; // the target's `ctype` in the own world, once the generals are looked at

    /** "-1" stands for the player. Without a user the cities don't count. */
    void configureSwitch(const std::string& departure, const std::string& target, const std::string& uid,
        const Value& generals, bool moving = true, int conditions = notChecked, const std::string& activity = "");
};

}
