#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** How far a player's payments have brought him, and what the panel offers him. */
struct VipStanding {
    enum class Action { none, recharge, uplevel, correctLevel }; // the last: his level is higher than his payments

    /** `vipCost` has the total at which each level begins. */
    VipStanding(const Value& pays, const Value& vipCost, int level);

    double total = 0;
    std::string progress; // "50/100"; empty when there is no such line
    std::string hint;
    Action action = Action::none;
};

}
