#pragma once

#include "game.h"
#include "runtime/data/Value.h"
#include "runtime/display/Geometry.h"

/** Geometry helpers of the battle player. Angles are in degrees, clockwise from the positive x axis. */
namespace game::simpleCalc {

/** The direction from the first point to the second, from 0 to below 360; 0 if they are equal. */
double getAngle(double x1, double y1, double x2, double y2);
double getDistance(double dx, double dy);
double getRadianFromAngle(double degrees);
double dis2BetweenPoint(Point a, Point b);
double disBetweenPoint(Point a, Point b);
/** Whether a point that moves by `step` has reached or passed `end` on both axes. */
bool hasArrived(Point place, Point end, Point step);

Value copyObject(const Value& value);

// In a `Value`, points and rectangles are records with "x", "y", "width" and "height".

inline constexpr const char* pointClass = "Point";
inline constexpr const char* rectangleClass = "Rectangle";

Point toPoint(const Value& source, Point otherwise = {});
Rectangle toRectangle(const Value& source, const Rectangle& otherwise = {});
Value toValue(Point point);
Value toValue(const Rectangle& rectangle);

}
