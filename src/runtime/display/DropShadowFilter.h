#pragma once

#include "GlowFilter.h"

namespace rt {

/** A soft shadow behind everything that is drawn. */
class DropShadowFilter final : public GlowFilter {
public:
    explicit DropShadowFilter(double distance = 4, double angle = 45, std::uint32_t color = 0, double blur = 4)
        : GlowFilter(color, blur, 1)
        , distance(distance)
        , angle(angle)
    {
    }

    double distance; // pixels
    double angle; // degrees, clockwise; at 0 the shadow falls to the right

protected:
    Point shift() const override;
};

}
