#pragma once

#include "game.h"
#include "runtime/display/Geometry.h"

#include <string_view>

namespace game {

/** Moves a fighter from one point to another, one step per frame. */
class moveAction {
public:
    static constexpr const char* staticSpeed = "staticSpeed"; // `amount` is pixels per step
    static constexpr const char* staticLife = "staticLife"; // `amount` is frames, including the one at the start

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

/** Along a straight line. The first step already moves away from the start. */
class linearMotion final : public moveAction {
public:
    /** With an unknown type it stores the points but starts no move. */
    void overWriteParam(std::string_view type, double amount, Point start, Point end);
    bool reachTarget() const override { return nowXY == endPoint; }

private:
    Point nextPoint() override;

    Point speed;
};

/** Along an arc. The first step stays at the start. */
class parabolaMotion final : public moveAction {
public:
    /** Only the type `staticLife` starts a move. */
    void overWriteParam(std::string_view type, double amount, Point start, Point end, double maxHeight = 80);
    bool reachTarget() const override { return hasLife && curTime >= moveTime; }

private:
    Point nextPoint() override;

    bool hasLife = false;
    double moveTime = 0;
    double curTime = 0;
    double paramA = 0; // the vertical offset at step t is paramA * t * t + paramB * t
    double paramB = 0;
};

}
