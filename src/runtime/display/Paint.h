#pragma once

#include "Geometry.h"

#include <cstdint>
#include <memory>
#include <vector>

typedef struct _cairo_pattern cairo_pattern_t;

namespace rt {

/** What a figure is filled with: a colour or a gradient. */
class Paint {
public:
    struct Stop {
        double place; // from 0 at the start to 1 at the end
        std::uint32_t color;
        double alpha = 1;
    };

    /** Paints nothing. */
    Paint() = default;
    Paint(std::uint32_t color, double alpha = 1);
    static Paint linear(Point start, Point end, const std::vector<Stop>& stops);
    /** From the middle outwards. */
    static Paint radial(Point middle, double radius, const std::vector<Stop>& stops);

    explicit operator bool() const { return bool(pattern); }

private:
    friend class Shape;

    Paint(cairo_pattern_t* pattern, const std::vector<Stop>& stops);

    std::shared_ptr<cairo_pattern_t> pattern;
};

}
