#pragma once

#include <cstdint>
#include <string_view>

namespace rt::gpu {

/** How a drawing is combined with what lies behind it. */
enum class BlendMode : std::uint8_t {
    automatic, // as the parent does
    normal,
    none, // replaces it, even where the drawing is transparent
    add,
    multiply,
    screen,
    erase, // erases it where the drawing is opaque
};

/** By the name that data uses; automatic when that is empty or unknown. */
BlendMode blendMode(std::string_view name);

/** How a texture is drawn in another size than its own. */
enum class Smoothing : std::uint8_t {
    none,
    bilinear,
    trilinear, // uses mipmaps, so it doesn't flicker when shrunk
};

/** By the name that data uses; trilinear for any other. */
Smoothing smoothing(std::string_view name);

}
