#pragma once

#include "game.h"
#include "runtime/display/Geometry.h"

#include <string_view>

namespace game {

/** Brings a fighter from one point to another, a step in each frame. */
class moveAction {
public:
    static constexpr const char* staticSpeed = "staticSpeed"; // the amount is pixels for each step
    static constexpr const char* staticLife = "staticLife"; // the amount is frames, the one at the start included

    virtual ~moveAction() = default;

    void move();
    virtual bool reachTarget() const = 0;
    bool active() const { return isActive; }
    Point getCurPos() const { return nowXY; }

protected:
    virtual Point nextPoint() = 0;

    bool isActive = false;
    Point startPoint;
    Point endPoint;
    Point nowXY;
};

/** Along a straight line. Its first step leaves the start. */
class linearMotion final : public moveAction {
public:
    /** For an unknown type it only takes the points. */
    void overWriteParam(std::string_view type, double amount, Point start, Point end);
    bool reachTarget() const override { return nowXY == endPoint; }

private:
    Point nextPoint() override;

    Point speed;
};

/** Along an arc. Its first step shows the start. */
class parabolaMotion final : public moveAction {
public:
    /** Only `staticLife` begins a move. */
    void overWriteParam(std::string_view type, double amount, Point start, Point end, double maxHeight = 80);
    bool reachTarget() const override { return hasLife && curTime >= moveTime; }

private:
    Point nextPoint() override;

    bool hasLife = false;
    double moveTime = 0;
    double curTime = 0;
    double paramA = 0; // it rises by A t t + B t
    double paramB = 0;
};

}
