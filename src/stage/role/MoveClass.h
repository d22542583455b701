#pragma once

#include "stage/Coord.h"

#include <optional>

namespace game {

struct MoveInfo {
    int type = 0; // a MOVE_TYPE of ConstDataClass: whether `speed` or `time` applies
    Coord startCoord;
    Coord endCoord;
    double speed = 0; // pixels per step
    int time = 0; // steps
};

/** Computes the duration of a straight move, and the position at each of its steps. */
class MoveClass {
public:
    static double getDistanceBetweenCoords(const Coord& a, const Coord& b);

    /** A move of an unknown type stays at its start. */
    void overWriteParam(const MoveInfo& move);
    void Release() { isMoving = false; }

    /** The duration in steps. */
    int getReachTargetDelay();
    /**
     * Empty after `Release`. The position stops at the end only if the move changes all three axes; otherwise it
     * overshoots.
     */
    std::optional<Coord> getDelayCoord(int step);
    /** Whether the last result of `getDelayCoord` was exactly the end position. */
    bool caseReachTargetCoord() const { return nowCoord == endCoord; }
    const Coord& getStartCoord() const { return startCoord; }
    const Coord& getEndCoord() const { return endCoord; }

private:
    bool isMoving = false;
    int moveType = 0;
    double moveSpeed = 0;
    int moveTime = 0;
    double moveDistance = 0;
    Coord stride; // the movement in one step
    Coord startCoord;
    Coord endCoord;
    Coord nowCoord;
};

}
