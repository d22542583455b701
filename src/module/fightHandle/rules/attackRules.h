#pragma once

#include "runtime/data/Value.h"

#include <optional>

/**
 * Computes from the player's data which cities can be attacked, and by which generals. Cities are given by their keys.
 */
namespace game::AttackRules {

using namespace rt;

/** The player's cities next to the target; all of the player's cities if the target is empty. */
Value departures(const std::string& target);
/** The cities next to the departure that are not the player's. */
Value targets(const std::string& departure);
/** The message that names the city to conquer before the target; empty if there is none. */
std::optional<std::string> missingPrerequisite(const std::string& target);

/** The name of the only element that may attack this city; empty for most cities. */
std::string requiredElement(const std::string& target);

/** The keys and records of the generals in the player's service in this city. */
std::vector<Field> generalsIn(const std::string& city);
/** Why the general can't attack: "tip4" wrong element, "tip2" too little life, "tip3" daily limit. Empty if he can. */
std::string hindrance(const Value& general, const std::string& target, bool isOwnWorld);

}
