#pragma once

#include "game.h"
#include "runtime/core/App.h"
#include "runtime/data/Value.h"

namespace game {

constexpr auto FightHandleCommandName = "cmdfighthandle";

/** What the attack wizard knows already. */
class switchFightHandle final : public Object {
public:
    static switchFightHandle& getInstance() { return single<switchFightHandle>(); }

    std::string departureCityID;
    std::string targetCityID;
    std::string targetUID;
    Value dispatchGensArr = list();
    bool movingStatus = true;
    int isMatchFightConditions = -1;
    int targetCityType = -1; // known once the generals have been checked
    /** "-1" stands for the player. */
    void configureSwitch(const std::string& departure, const std::string& target, const std::string& uid,
        const Value& generals, bool moving = true, int conditions = -1);
};

}
