#pragma once

#include <cstdint>
#include <string_view>

namespace rt::gpu {

/** How a drawing meets what lies behind it. */
enum class BlendMode : std::uint8_t {
    automatic, // as the parent does
    normal,
    none, // takes its place, also where the drawing is clear
    add,
    multiply,
    screen,
    erase, // leaves of it what the drawing does not cover
};

/** By the name that data uses; automatic when that is empty or unknown. */
BlendMode blendMode(std::string_view name);

/** How a texture is drawn in another size than its own. */
enum class Smoothing : std::uint8_t {
    none,
    bilinear,
    trilinear, // also keeps it calm while it shrinks
};

/** By the name that data uses; trilinear for any other. */
Smoothing smoothing(std::string_view name);

}
