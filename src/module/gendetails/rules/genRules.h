#pragma once

#include "game.h"
#include "runtime/data/Value.h"

#include <string>

/** What several screens tell of a general, by his record. */
namespace game::genRules {

struct Talent {
    bool exist = false;
    std::string name;
    std::string desc; // the effect, and the cost of the next level
    std::string helpdesc; // the effect alone
};

/** The seconds for which he stays maimed; 0 when he is not. */
double IsGenMaimed(const Value& gen);
/** His attacks of today on other players. */
std::string GetGenAttotherTime(const Value& gen);
/** How many of them that privilege allows, in words when there is no limit. */
std::string GetGenAttOtherMaxTime(const Value& privilege, int vipLevel);
/** Those on the computer's cities and those on other players, side by side. */
std::string attacksOfToday(const Value& gen);
Talent GetGenTalentInfo(const Value& gen, const Value& pubinfo);
bool hasStrongSoul(const Value& gen, const Value& pubinfo);

inline bool isPuppet(const Value& gen) { return gen["imking"].toInt() == 1; }
inline bool isWohuaGen(const Value& gen) { return gen["imking"].toInt() == 2; } // a pirate

/** The date lies on the server's present day in UTC. False without one. */
bool isOfToday(const Value& date);
/** In whole percent, cut toward zero. */
int percentOf(double ratio);
/** Without the stray digits that a product of fractions has. */
std::string tidyNumber(double number);
/** A text of the language table, with each placeholder replaced wherever it stands. */
std::string filledText(std::string_view key, const std::vector<Field>& placeholders);

}
