#pragma once

#include "World.h"

#include "words/codes.h"

/** Functions on a general's record in a lord's tree. */
namespace sandbox {

namespace Standing = game::Standing;
using game::isInService;
using game::isLordsGeneral;

/**
 * A complete record for the general with this configuration id: in service, rested and idle, with attributes for that
 * level.
 */
Value makeGeneral(const World& world, int id, int level = 0, int cityId = 0);
/**
 * A record for `lieutenant`, `piangiang` (deputies), `wife` or `smallwife` (concubines), filled with these
 * generals.
 */
Value makeFollowers(const World& world, const std::vector<int>& ids, int slots);

/** The fields that tell whether a general wears an ordinary or a permanent amulet, and the amulets' props. */
constexpr std::pair<const char*, int> amulets[] { { "protectWar", 39 }, { "protectWarForver", 40 } };

std::string nameOf(const World& world, const Value& general);
/** From 0 (lowest) to 4, computed from a general's configuration row. */
int qualityOf(const Value& row);
/** False for the few generals who have no fighter to show in a duel. */
bool canFight(const World& world, const Value& general);
inline bool isPirate(const Value& general) { return general["imking"].toInt() == 2; }
/** The client's `GetLigenData`: the highest attributes that the general can reach, with the followers' share. */
Value attributeLimits(const World& world, const Value& general);
/** Puts what a removed general wore into the lord's bag, and empties the record's slots. */
void returnEquipment(Lord& lord, const Value& general);
/** Where a general's record is kept while he follows the general `gid`. */
std::string followerPath(const Value& gid, const std::string& group, int slot);
/** The last follower of a group such as "lieutenant" returns to the lord's service, as he was. */
void dismissFollower(Lord& lord, const Value& gid, const std::string& group);
/** The remaining time of the general's work; 0 or less when it is finished. */
Seconds workTimeLeft(const Value& general);

}
