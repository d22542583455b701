#pragma once

#include "game.h"
#include "runtime/data/Value.h"

/** What a city's record and the tables allow. */
namespace game::cityRules {

/** The entry of a list of "pubinfo" for the city's level. The last one holds for all higher levels. */
Value atLevelOf(const Value& city, const char* table);
/** Without the stray digits of a real number. */
double percentOf(const Value& fraction);

int GetMaxWorkNum(const Value& city);
int GetMaxFightNum(const Value& city);
int freeWorkPlaces(const Value& city, const Value& generals);
/** Tells the player that there is none. */
std::string noWorkPlaceText(const Value& city);
bool isUnderRepair(const Value& city, const Value& generals);
/** The ids of its defenders, each at his place. A place that nobody has is absent. */
Value defendersOf(const Value& city, const Value& generals);

/** A post's list with the general in its first free seat. */
Value withHolder(const Value& post, const std::string& generalKey);
/** A post's list without its last holder. */
Value withoutLastHolder(const Value& post);

}
