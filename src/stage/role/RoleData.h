#pragma once

#include "ConstDataClass.h"
#include "runtime/data/Value.h"

#include <array>

/**
 * The data of one kind of fighter. Times are play steps, lengths are pixels, and an angle of 0 faces right.
 *
 *     ver         one of NOW_VER_LIST
 *     fNameList   the names of the image groups; a group's images ("units") are listed in its name + "_UnitList"
 *     bodyfList   the groups whose units default to the top level's anchor and body measures
 *     baseAct     animations: for each angle of "angleList" the frames "show_" + angle, each with "body", "shadow",
 *                 "part0" and so on, which name a unit by "fName" and "unitIndex", and offsets in "extras"
 *     grain       animations without a body, which attacks emit (see FightGrain.h)
 *     reKeyData   tables of named values; see RoleValues.h
 *     action      acts "act0" and so on, each of which shows a base act; see ActionCompiler.h
 *     actionName  "attack" lists the actions that attack
 *
 * Preparing the data copies the units and offsets into the frames, so each frame has all that is needed to draw it.
 */
namespace game::RoleData {

inline constexpr std::array NOW_VER_LIST { "1.00", "1.1", "1.2" };
inline constexpr std::array fighterPartKeyList { "body", "shadow" };

/** The limit for an action's acts and repeats, and a frame's parts. Data with a greater count is damaged. */
constexpr int greatestCount = 1000;

// Upgrades the data to the newest version, in place. Throws if a required field is missing.

Value getNewVerFighterData(const Value& data);
/** Upgrades and prepares the data, in place. Throws if a required field is missing. */
void fighterDataInit(const Value& data);

/** The field "type"; -1 if it isn't an integer. */
int typeOf(const Value& holder);
/** Like "act2", "part0Offset" or "show_180". */
std::string numbered(std::string_view before, const Value& number, std::string_view after = "");

/** The listed angle that is nearest on the circle; the earlier one in a tie, 0 for an empty list. */
double getNearestAngle(double angle, const Value& angleList);
/** The frames of a base act or a grain, for the nearest of its angles. */
Value framesNear(const Value& animation, double angle);

}
