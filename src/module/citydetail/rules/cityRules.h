#pragma once

#include "game.h"
#include "runtime/data/Value.h"

/** Rules that follow from a city's record and the tables. */
namespace game::cityRules {

/** The entry for the city's level in a list of "pubinfo". The last entry applies to all higher levels. */
Value atLevelOf(const Value& city, const char* table);
/** The fraction times 100, without floating-point noise. */
double percentOf(const Value& fraction);

int GetMaxWorkNum(const Value& city);
int GetMaxFightNum(const Value& city);
int freeWorkPlaces(const Value& city, const Value& generals);
/** The message that the city has no free work place. */
std::string noWorkPlaceText(const Value& city);
bool isUnderRepair(const Value& city, const Value& generals);
/** The ids of the city's defenders, indexed by their position in the defence. Unfilled positions are absent. */
Value defendersOf(const Value& city, const Value& generals);

/** A post's list with the general in its first free seat. */
Value withHolder(const Value& post, const std::string& generalKey);
/** A post's list without its last holder. */
Value withoutLastHolder(const Value& post);

}
