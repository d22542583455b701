#pragma once

#include <array>
#include <cstddef>
#include <cstdint>

namespace rt {

struct ColorTransform;

/** Four rows, for red, green, blue and alpha: the weights of these four, and an offset from 0 to 255. */
using ColorMatrix = std::array<float, 20>;

/** From -1 to 1 each, where 0 changes nothing. */
struct ColorAdjustment {
    double brightness = 0;
    double contrast = 0; // at -1 everything is the same grey
    double hue = 0; // 1 is half a turn of the colour wheel
    double saturation = 0; // at -1 no colour is left
};

/** Changes brightness, contrast, hue and saturation, in this order. */
ColorMatrix colorMatrix(const ColorAdjustment& adjustment);
ColorMatrix colorMatrix(const ColorTransform& transform);

/** Changes premultiplied pixels. Fully transparent ones stay so. */
void recolor(std::uint32_t* pixels, std::size_t count, const ColorMatrix& matrix);

}
