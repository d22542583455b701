#pragma once

#include "ConstDataClass.h"
#include "runtime/data/Value.h"

#include <array>

/**
 * What describes one kind of fighter. Times are play steps, lengths pixels, and an angle of 0 faces right.
 *
 *     ver         one of NOW_VER_LIST
 *     fNameList   the groups of images; each has its units, by "index", in the group's name + "_UnitList"
 *     bodyfList   the groups whose units take the anchor and the body's measures of the top level when they have none
 *     baseAct     animations: for each angle of "angleList" the frames "show_" + angle, each with "body", "shadow",
 *                 "part0" and so on, which name a unit by "fName" and "unitIndex", and offsets in "extras"
 *     grain       animations of parts only, which attacks leave behind
 *     reKeyData   tables of named values; see RoleValues.h
 *     action      acts "act0" and so on, each of which shows a base act; see ActionCompiler.h
 *     actionName  "attack" lists the actions that attack
 *
 * Prepared data have no units and no offsets outside their frames: each frame holds all that drawing it needs.
 */
namespace game::FighterData {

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
