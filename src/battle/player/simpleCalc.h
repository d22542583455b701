#pragma once

#include "game.h"
#include "runtime/data/Value.h"
#include "runtime/display/Geometry.h"

/** The battle's small geometry. Angles are degrees, clockwise from the right. */
namespace game::simpleCalc {

/** From the first point to the second, from 0 to below 360; 0 when they are one. */
double getAngle(double x1, double y1, double x2, double y2);
double getDistance(double dx, double dy);
double getRadianFromAngle(double degrees);
double dis2BetweenPoint(Point a, Point b);
double disBetweenPoint(Point a, Point b);
/** Whoever has come to the end or passed it on both axes, going by this step. */
bool hasArrived(Point place, Point end, Point step);

Value copyObject(const Value& value);

// Points and rectangles among loose data are records with "x", "y", "width" and "height".

inline constexpr const char* pointClass = "Point";
inline constexpr const char* rectangleClass = "Rectangle";

Point toPoint(const Value& source, Point otherwise = {});
Rectangle toRectangle(const Value& source, const Rectangle& otherwise = {});
Value toValue(Point point);
Value toValue(const Rectangle& rectangle);

}
