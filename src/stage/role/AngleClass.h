#pragma once

#include "stage/Coord.h"

/** The direction from one position to another. */
namespace game::AngleClass {

constexpr int SIGHT_DIRECT_TYPE_OPPOSITE_Y = 0; // vertical plane, ignoring the depth: 270 points up
constexpr int SIGHT_DIRECT_TYPE_OPPOSITE_Z = 1; // ground plane, ignoring the height: 90 points to the viewer

/** Degrees from 0 to 360, with 0 to the right. Returns 0 for an unknown type or if the two positions coincide. */
double getAngle(int type, const Coord& startCoord, const Coord& endCoord);
double getRadianFromAngle(double degrees);

}
