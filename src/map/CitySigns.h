#pragma once

#include "CityVo.h"

/** Decides which icons and which time bar a city shows. The constants are those of `CCityDB`. */
namespace game::CitySigns {

/** Whether the map shows the player's own world and the city is his. */
bool isOwn(const CityVo& city);

/** War, or what the player can collect: one of `State_Nomal`, `State_War`, `State_LvUp` and `State_Tax`. */
int state(const CityVo& city);
/** One of `State_Nomal`, `State_Spy` and `State_canAttact`. */
int mark(const CityVo& city);
/** What the city's timer counts down to: one of `State_Line_Nomal`, `State_Line_Tax` and `State_Line_LvUp`. */
int line(const CityVo& city);

/** The share of the time that has passed, from 0 to 1. */
double GetLinePct(int all, int left);

}
