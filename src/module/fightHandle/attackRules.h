#pragma once

#include "runtime/data/Value.h"

#include <optional>

/** Where the player may attack, and with whom, by his own data. Cities are named by their keys. */
namespace game::AttackRules {

using namespace rt;

/** The own cities next to the target; without one, all of them. */
Value departures(const std::string& target);
/** The cities next to the departure that are not the player's. */
Value targets(const std::string& departure);
/** What tells the player which city he must take before the target; nothing when the way is free. */
std::optional<std::string> missingPrerequisite(const std::string& target);

/** The name of the only element that may attack this city; empty for most cities. */
std::string requiredElement(const std::string& target);

/** Keys and records of those who serve the player in this city. */
std::vector<Field> generalsIn(const std::string& city);
/** Why the general can't go: "tip4" for his element, "tip2" for his life, "tip3" for today's fights; else empty. */
std::string hindrance(const Value& general, const std::string& target, bool isOwnWorld);

}
