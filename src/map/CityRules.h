#pragma once

#include "CityVo.h"

/** What the player has to know about a city at a glance. `CCityDB` names the states. */
namespace game::CityRules {

/** The shown world is the player's own, and so is the city. */
bool isOwn(const CityVo& city);

/** War, or what the player can collect: one of `State_Nomal`, `State_War`, `State_LvUp` and `State_Tax`. */
int state(const CityVo& city);
/** One of `State_Nomal`, `State_Spy` and `State_canAttact`. */
int mark(const CityVo& city);
/** What the city's time runs towards: one of `State_Line_Nomal`, `State_Line_Tax` and `State_Line_LvUp`. */
int line(const CityVo& city);

/** The part of the time that is over, from 0 to 1. */
double GetLinePct(int all, int left);

}
