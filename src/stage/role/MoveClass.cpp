/*
 * Turns a straight move into a constant stride per step, and answers from it where the mover is at
 * a given step. `overWriteParam` has to come first, as it derives the distance, speed and stride
 * from the two ends. The later queries only scale that stride, so steps may be asked for in any
 * order.
 */
#include "MoveClass.h"

#include "ConstDataClass.h"

#include <cmath>

namespace game {

namespace {

constexpr std::array axes { &Coord::x, &Coord::y, &Coord::z };

}

double MoveClass::getDistanceBetweenCoords(const Coord& a, const Coord& b)
{
    const double x = b.x - a.x, y = b.y - a.y, z = b.z - a.z;
    return std::sqrt(x * x + y * y + z * z);
}

void MoveClass::overWriteParam(const MoveInfo& move)
{
    using namespace ConstDataClass;
    isMoving = true;
    moveType = move.type;
    startCoord = move.startCoord;
    endCoord = move.endCoord;
    moveDistance = getDistanceBetweenCoords(startCoord, endCoord);
    // A time of 0 becomes 1, as the time divides the distance below.
    moveTime = move.time == 0 ? 1 : move.time;
    if (moveType == MOVE_TYPE_STRAIGHTLINE_FIXED_TIME)
        moveSpeed = moveDistance / moveTime;
    else
        moveSpeed = moveType == MOVE_TYPE_STRAIGHTLINE_FIXED_SPEED ? move.speed : 0;
    // With 100 pixels along x and a speed of 30, the stride is 30 on x and 0 on the others. A zero
    // distance must not reach the division.
    for (const auto axis : axes)
        stride.*axis = moveDistance == 0 ? 0 : (endCoord.*axis - startCoord.*axis) / moveDistance * moveSpeed;
}

int MoveClass::getReachTargetDelay()
{
    using namespace ConstDataClass;
    if (moveType != MOVE_TYPE_STRAIGHTLINE_FIXED_SPEED)
        return moveType == MOVE_TYPE_STRAIGHTLINE_FIXED_TIME ? moveTime : 0;
    if (moveSpeed != 0)
        return Value(std::ceil(moveDistance / moveSpeed)).toInt();
    moveSpeed = 10000;
    return 0;
}

std::optional<Coord> MoveClass::getDelayCoord(int step)
{
    if (!isMoving)
        return {};
    for (const auto axis : axes)
        nowCoord.*axis = startCoord.*axis + step * (stride.*axis);
    const auto isBeyond
        = [&](auto axis) { return (nowCoord.*axis - startCoord.*axis) * (endCoord.*axis - nowCoord.*axis) < 0; };
    if (std::ranges::all_of(axes, isBeyond))
        nowCoord = endCoord;
    return nowCoord;
}

}
