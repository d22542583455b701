#pragma once

#include "game.h"
#include "runtime/data/Value.h"

#include <string>

/** Facts about a general, computed from his record, that several screens show. */
namespace game::genRules {

struct Talent {
    bool exist = false;
    std::string name;
    std::string desc; // the effect, and the cost of the next level
    std::string helpdesc; // the effect alone
};

/** The seconds for which he stays maimed; 0 when he is not. */
double IsGenMaimed(const Value& gen);
/** The number of his attacks on other players today. */
std::string GetGenAttotherTime(const Value& gen);
/** The daily limit of such attacks at that VIP level, or the text for "no limit". */
std::string GetGenAttOtherMaxTime(const Value& privilege, int vipLevel);
/** Today's numbers of attacks on the computer's cities and on other players, separated by a comma. */
std::string attacksOfToday(const Value& gen);
Talent GetGenTalentInfo(const Value& gen, const Value& pubinfo);
bool hasStrongSoul(const Value& gen, const Value& pubinfo);

inline bool isPuppet(const Value& gen) { return gen["imking"].toInt() == 1; }
inline bool isWohuaGen(const Value& gen) { return gen["imking"].toInt() == 2; } // a pirate

/** True if the date is on the server's current day in UTC; false if it is absent. */
bool isOfToday(const Value& date);
/** In whole percent, cut toward zero. */
int percentOf(double ratio);
/** The number as text, without floating-point noise. */
std::string tidyNumber(double number);

}
