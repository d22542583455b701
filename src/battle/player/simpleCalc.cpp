/*
 * Geometry for the battle, and conversions between points or rectangles and the records that hold
 * them.
 */
#include "simpleCalc.h"

#include "runtime/data/ByteArray.h"

#include <numbers>

namespace game::simpleCalc {

double getAngle(double x1, double y1, double x2, double y2)
{
    const double dx = x2 - x1, dy = y2 - y1, distance = getDistance(dx, dy);
    // Equal points have no direction, and the division below would be by zero.
    if (distance == 0)
        return 0;
    // The arc cosine covers only 0 to 180 degrees, so a negative dy takes the rest of the circle:
    // from (0, 0) to (0, -5) it gives 90, which becomes 270.
    const double turn = std::acos(dx / distance);
    return (dy < 0 ? 2 * std::numbers::pi - turn : turn) * 180 / std::numbers::pi;
}

double getDistance(double dx, double dy) { return std::sqrt(dx * dx + dy * dy); }

double getRadianFromAngle(double degrees) { return degrees * (std::numbers::pi / 180); }

double dis2BetweenPoint(Point a, Point b) { return (a.x - b.x) * (a.x - b.x) + (a.y - b.y) * (a.y - b.y); }

double disBetweenPoint(Point a, Point b) { return std::sqrt(dis2BetweenPoint(a, b)); }

bool hasArrived(Point place, Point end, Point step)
{
    // Tests each axis for having reached or passed the end in the direction of the step. With end
    // 10 and step 5, place 8 gives -10 and is short, while 12 gives 10 and has arrived. An axis
    // with step 0 counts as arrived.
    return (place.x - end.x) * step.x >= 0 && (place.y - end.y) * step.y >= 0;
}

Value copyObject(const Value& value) { return copy(value); }

Point toPoint(const Value& source, Point otherwise)
{
    return source ? Point { source["x"].toNumber(), source["y"].toNumber() } : otherwise;
}

Rectangle toRectangle(const Value& source, const Rectangle& otherwise)
{
    const auto [x, y] = toPoint(source);
    // The fallback replaces the rectangle as a whole, not single fields that the source lacks.
    return source ? Rectangle { x, y, source["width"].toNumber(), source["height"].toNumber() } : otherwise;
}

Value toValue(Point point) { return record({ { "x", point.x }, { "y", point.y } }, pointClass); }

Value toValue(const Rectangle& rectangle)
{
    const auto& [x, y, width, height] = rectangle;
    return record({ { "x", x }, { "y", y }, { "width", width }, { "height", height } }, rectangleClass);
}

}
