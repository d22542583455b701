#pragma once

#include "runtime/data/Value.h"

/**
 * Values that the arena's screen computes. `node` is the root of the player's generals, which also holds the arena
 * data.
 */
namespace game::ArenaRules {

using namespace rt;

/** Renumbers the ranks consecutively, starting at the first entry's rank. */
void CorrectRank(const std::vector<Value>& entries);
/** The server's list of opponents, renumbered and without the player. */
std::vector<Value> opponentsOf(const Value& answer);
/** The server's rank list, renumbered and reversed, so that the best comes first. */
std::vector<Value> rankListOf(const Value& answer);

inline bool GetIsDespised(const Value& entry) { return entry["jjcDespiseing"].toNumber() > 0; }
inline bool standsBelow(const Value& entry, const Value& node)
{
    return entry["rank"].toInt() > node["jjcRank"].toInt();
}

/** The key of the general in each slot of the team; "" if the slot is empty or its general is not in service. */
Value teamSlots(const Value& node);
/** The keys of `teamSlots` without the empty ones. */
Value teamGenerals(const Value& node);
/** The combat power (zhanli) of the player's team. */
double GetMyTotalZhanli(const Value& node);

/** Whole seconds left of a period that began at `start`; between 0 and `period`. */
int secondsLeft(const Value& start, int period);

}
