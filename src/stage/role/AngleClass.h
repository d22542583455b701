#pragma once

#include "stage/Coord.h"

/** The direction from one place to another. */
namespace game::AngleClass {

constexpr int SIGHT_DIRECT_TYPE_OPPOSITE_Y = 0; // upright, without the depth: 270 points up
constexpr int SIGHT_DIRECT_TYPE_OPPOSITE_Z = 1; // on the ground, without the height: 90 points to the viewer

/** Degrees from 0 to 360, with 0 to the right. 0 also for another type, and where there is no way between the two. */
double getAngle(int type, const Coord& startCoord, const Coord& endCoord);
double getRadianFromAngle(double degrees);

}
