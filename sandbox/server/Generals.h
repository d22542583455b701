#pragma once

#include "World.h"

/** The record of a general, as it lies in a lord's tree. */
namespace sandbox {

/** A general's `unem`. */
namespace Standing {
constexpr int serving = 0, free = 1, hidden = 2, jailed = 3;
}

/** A whole record for that configuration: an own general, rested and idle, whose figures fit his level. */
Value makeGeneral(const World& world, int id, int level = 0, int cityId = 0);
/** A record for `lieutenant`, `piangiang`, `wife` or `smallwife` with generals of these configurations. */
Value makeFollowers(const World& world, const std::vector<int>& ids, int slots);

std::string nameOf(const World& world, const Value& general);
/** From 0, the lowest, to 4, by the row of the configuration. */
int qualityOf(const Value& row);
/** Of the lord whose tree holds him, and not in jail. */
bool isInService(const Value& general);
/** Of the work that he is at; 0 or less when it can be handed in. */
Seconds workTimeLeft(const Value& general);

}
