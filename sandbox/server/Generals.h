#pragma once

#include "World.h"

/** Functions on a general's record in a lord's tree. */
namespace sandbox {

/** A general's `unem`. */
namespace Standing {
constexpr int serving = 0, free = 1, hidden = 2, jailed = 3;
}

/**
 * A complete record for the general with this configuration id: in service, rested and idle, with attributes for that
 * level.
 */
Value makeGeneral(const World& world, int id, int level = 0, int cityId = 0);
/**
 * A record for `lieutenant`, `piangiang` (subordinates), `wife` or `smallwife` (concubines), filled with these
 * generals.
 */
Value makeFollowers(const World& world, const std::vector<int>& ids, int slots);

std::string nameOf(const World& world, const Value& general);
/** From 0 (lowest) to 4, computed from a general's configuration row. */
int qualityOf(const Value& row);
/** Whether the general serves the lord whose tree has the record, and is not in jail. */
bool isInService(const Value& general);
/** The remaining time of the general's work; 0 or less when it is finished. */
Seconds workTimeLeft(const Value& general);

}
