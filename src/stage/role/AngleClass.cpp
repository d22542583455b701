/*
 * Computes the direction between two positions within one of two planes, and converts degrees to
 * radians.
 */
#include "AngleClass.h"

#include <cmath>
#include <numbers>

namespace game::AngleClass {

namespace {

constexpr double arRate = std::numbers::pi / 180;

}

double getAngle(int type, const Coord& startCoord, const Coord& endCoord)
{
    if (type != SIGHT_DIRECT_TYPE_OPPOSITE_Y && type != SIGHT_DIRECT_TYPE_OPPOSITE_Z)
        return 0;
    const double u = endCoord.x - startCoord.x;
    const double v = type == SIGHT_DIRECT_TYPE_OPPOSITE_Y ? startCoord.z - endCoord.z : endCoord.y - startCoord.y;
    if (u == 0 && v == 0)
        return 0;
    // acos covers only the half circle from 0 to 180 degrees, so a negative v is mirrored: u = 3
    // and v = -3 give 45, then 315.
    const double radians = std::acos(u / std::sqrt(u * u + v * v));
    return (v < 0 ? 2 * std::numbers::pi - radians : radians) * 180 / std::numbers::pi;
}

double getRadianFromAngle(double degrees) { return degrees * arRate; }

}
