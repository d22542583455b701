/*
 * Calculates the positions of a move. `overWriteParam` sets the path and puts `nowXY` on the
 * start; each `move` then takes one point from `nextPoint`, and the first call after the target is
 * reached only clears `isActive`.
 */
#include "moveAction.h"

#include "battle/player/simpleCalc.h"

namespace game {

namespace {

/** A move takes at least one step. */
double framesOf(double life) { return life >= 2 ? std::trunc(life) : 2; }

}

void moveAction::move()
{
    if (reachTarget())
        isActive = false;
    else
        nowXY = nextPoint();
}

void linearMotion::overWriteParam(std::string_view type, double amount, Point start, Point end)
{
    startPoint = start;
    endPoint = end;
    if (type != staticSpeed && type != staticLife)
        return;
    // For a move of no length any divisor but 0 will do.
    const double distance = start == end ? 10000 : simpleCalc::disBetweenPoint(start, end);
    // A life of 5 over a distance of 100 gives 4 steps of 25. `framesOf` keeps the divisor at 1 or
    // more.
    const double moveSpeed = type == staticSpeed ? amount : distance / (framesOf(amount) - 1);
    speed = { (end.x - start.x) / distance * moveSpeed, (end.y - start.y) / distance * moveSpeed };
    nowXY = start;
    isActive = true;
}

Point linearMotion::nextPoint()
{
    const Point next { nowXY.x + speed.x, nowXY.y + speed.y };
    return simpleCalc::hasArrived(next, endPoint, speed) ? endPoint : next;
}

void parabolaMotion::overWriteParam(std::string_view type, double amount, Point start, Point end, double maxHeight)
{
    startPoint = start;
    endPoint = end;
    hasLife = type == staticLife;
    if (!hasLife)
        return;
    moveTime = framesOf(amount);
    curTime = 0;
    // With a height of 80 and a life of 5, `paramB` is -80 and `paramA` is 20. The offset is then
    // -80 at step 2 and 0 again at step 4.
    paramB = -4 * maxHeight / (moveTime - 1);
    paramA = -paramB / (moveTime - 1);
    nowXY = start;
    isActive = true;
}

Point parabolaMotion::nextPoint()
{
    const double t = curTime++, steps = moveTime - 1;
    if (t == steps)
        return endPoint; // exactly, because `IsReady` compares positions for equality
    return { startPoint.x + (endPoint.x - startPoint.x) / steps * t,
        paramA * t * t + paramB * t + startPoint.y + (endPoint.y - startPoint.y) / steps * t };
}

}
