#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

// Each takes a general's record, and goes by the server's clock.

/** The seconds until he has recovered; 0 for one who is not maimed. */
int IsGenMaimed(const Value& general);
/** How often he has attacked other lords today. */
std::string GetGenAttotherTime(const Value& general);
/** How often a general may do so, by that privilege's row; a word for no limit. */
std::string GetGenAttOtherMaxTime(const Value& privilege, int vipLevel);

}
