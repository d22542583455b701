#pragma once

#include "runtime/data/Value.h"

/** What the arena's screen works out from the server's lists and the player's node of generals. */
namespace game::ArenaRules {

using namespace rt;

/** Counts the ranks on from that of the first entry. */
void CorrectRank(const std::vector<Value>& entries);
/** Renumbered, and without the player himself. */
std::vector<Value> opponentsOf(const Value& answer);
/** The best first, renumbered. The server sends the best last. */
std::vector<Value> rankListOf(const Value& answer);

inline bool GetIsDespised(const Value& entry) { return entry["jjcDespiseing"].toNumber() > 0; }
inline bool standsBelow(const Value& entry, const Value& node)
{
    return entry["rank"].toInt() > node["jjcRank"].toInt();
}

/** The key of the general in each slot of the team; empty where none serves. */
Value teamSlots(const Value& node);
/** The same without the gaps. */
Value teamGenerals(const Value& node);
double GetMyTotalZhanli(const Value& node);

/** Whole seconds that are left of a period, from 0 to its length. */
int secondsLeft(const Value& start, int period);

}
