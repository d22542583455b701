#pragma once

#include "stage/Coord.h"

#include <optional>

namespace game {

struct MoveInfo {
    int type = 0; // a MOVE_TYPE of ConstDataClass, which tells whether the speed or the time counts
    Coord startCoord;
    Coord endCoord;
    double speed = 0; // pixels in a step
    int time = 0; // steps
};

/** Tells how long a move along a straight line takes, and where each step of it leads. */
class MoveClass {
public:
    static double getDistanceBetweenCoords(const Coord& a, const Coord& b);

    /** A move of an unknown type stays at its start. */
    void overWriteParam(const MoveInfo& move);
    void Release() { isMoving = false; }

    /** Steps. */
    int getReachTargetDelay();
    /** Nothing without a move. Only a move that changes all three axes stops at its end: others go beyond it. */
    std::optional<Coord> getDelayCoord(int step);
    /** Whether the place that was asked for last is the very end. */
    bool caseReachTargetCoord() const { return nowCoord == endCoord; }
    const Coord& getStartCoord() const { return startCoord; }
    const Coord& getEndCoord() const { return endCoord; }

private:
    bool isMoving = false;
    int moveType = 0;
    double moveSpeed = 0;
    int moveTime = 0;
    double moveDistance = 0;
    Coord stride; // of one step
    Coord startCoord;
    Coord endCoord;
    Coord nowCoord;
};

}
