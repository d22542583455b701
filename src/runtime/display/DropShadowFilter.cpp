/*
 * Turns distance and angle into a shift; 90 degrees gives (0, distance).
 */
#include "DropShadowFilter.h"

#include <numbers>

namespace rt {

Point DropShadowFilter::shift() const
{
    const double turn = angle * std::numbers::pi / 180;
    return { distance * std::cos(turn), distance * std::sin(turn) };
}

}
