#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** The player's progress towards the next VIP level, and the action that the panel offers. */
struct VipStanding {
    // `correctLevel`: the level is higher than the payments justify.
    enum class Action { none, recharge, uplevel, correctLevel };

    /** `vipCost` lists the total of payments at which each level begins. */
    VipStanding(const Value& pays, const Value& vipCost, int level);

    double total = 0;
    std::string progress; // such as "50/100"; may be empty
    std::string hint;
    Action action = Action::none;
};

}
