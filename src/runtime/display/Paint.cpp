/*
 * Turns colours and gradients into cairo patterns that figures are filled with. A gradient's
 * pattern is created first and gets its stops in the constructor. Copies of a paint share one
 * pattern, destroyed with the last of them.
 */
#include "Paint.h"

#include <cairo.h>

namespace rt {

namespace {

// 0xFF8000 shifted by 8 ends in 0x80, which gives 128 / 255, about 0.5.
double channel(std::uint32_t color, int shift) { return (color >> shift & 255) / 255.0; }

}

Paint::Paint(std::uint32_t color, double alpha)
    : pattern(cairo_pattern_create_rgba(channel(color, 16), channel(color, 8), channel(color, 0), alpha),
        cairo_pattern_destroy)
{
}

Paint::Paint(cairo_pattern_t* pattern, const std::vector<Stop>& stops)
    : pattern(pattern, cairo_pattern_destroy)
{
    for (const auto& [place, color, alpha] : stops)
        cairo_pattern_add_color_stop_rgba(
            pattern, place, channel(color, 16), channel(color, 8), channel(color, 0), alpha);
}

Paint Paint::linear(Point start, Point end, const std::vector<Stop>& stops)
{
    return { cairo_pattern_create_linear(start.x, start.y, end.x, end.y), stops };
}

Paint Paint::radial(Point middle, double radius, const std::vector<Stop>& stops)
{
    return { cairo_pattern_create_radial(middle.x, middle.y, 0, middle.x, middle.y, radius), stops };
}

}
