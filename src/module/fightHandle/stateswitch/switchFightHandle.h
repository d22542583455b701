#pragma once

#include "module/fightHandle/constInfo/FightHandleNames.h"
#include "runtime/core/App.h"
#include "runtime/data/Value.h"

namespace game {

using namespace rt;

/** The attack wizard's state. The wizard asks the player for the cities and generals that are empty. */
class switchFightHandle final : public Object {
public:
    static switchFightHandle& getInstance() { return single<switchFightHandle>(); }

    enum Check { notChecked = -1, passed, failed };

    std::string departureCityID; // city keys, such as "city7"
    std::string targetCityID;
    std::string targetUID; // the lord in whose world the target is
    Value dispatchGensArr = list(); // the generals' keys
    bool movingStatus = true; // the march animation is over, or not wanted
    int isMatchFightConditions = notChecked;
    std::string switch_activetyID; // empty unless it is a challenge
    int targetCityType = -1; // the target's `ctype` in the player's world; set before the generals are chosen

    /** The uid "-1" means the player. With an empty uid both cities are ignored. */
    void configureSwitch(const std::string& departure, const std::string& target, const std::string& uid,
        const Value& generals, bool moving = true, int conditions = notChecked, const std::string& activity = "");
};

}
