/*
 * Builds 4 by 5 colour matrices and applies them to packed pixels. Each adjustment becomes a
 * matrix of its own, and chained() merges them into one, so recolor() goes over the pixels once.
 * Because clamping happens only there, values between two adjustments may leave the range from 0
 * to 255 and come back.
 */
#include "ColorMatrix.h"

#include "ColorTransform.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace rt {

namespace {

// The perceived brightness of each colour.
constexpr float redLight = 0.213f, greenLight = 0.715f, blueLight = 0.072f;

ColorMatrix colorRows(const std::array<float, 9>& shares, float offset = 0)
{
    ColorMatrix matrix {};
    // Index 18 is row 3, column 3: alpha passes through unchanged.
    matrix[18] = 1;
    for (int row = 0; row < 3; ++row) {
        for (int column = 0; column < 3; ++column)
            matrix[row * 5 + column] = shares[row * 3 + column];
        matrix[row * 5 + 4] = offset;
    }
    return matrix;
}

/** Changes colours first by one matrix, then by the other. */
ColorMatrix chained(const ColorMatrix& first, const ColorMatrix& then)
{
    ColorMatrix both {};
    for (int row = 0; row < 4; ++row)
        for (int column = 0; column < 5; ++column) {
            auto& share = both[row * 5 + column];
            // An offset of the second matrix is added once, as if both had a fifth row of 0, 0, 0,
            // 0, 1. Brightness 0.5 (offset 127.5) followed by contrast 1 (factor 2, offset -127.5)
            // gives 2 * 127.5 - 127.5 = 127.5.
            share = column == 4 ? then[row * 5 + 4] : 0;
            for (int middle = 0; middle < 4; ++middle)
                share += then[row * 5 + middle] * first[middle * 5 + column];
        }
    return both;
}

ColorMatrix brightness(double share) { return colorRows({ 1, 0, 0, 0, 1, 0, 0, 0, 1 }, float(share * 255)); }

ColorMatrix contrast(double share)
{
    const auto factor = float(1 + share);
    // The offset keeps the middle, 127.5, in place: with factor 2 it becomes 255 - 127.5 = 127.5.
    return colorRows({ factor, 0, 0, 0, factor, 0, 0, 0, factor }, 127.5f * (1 - factor));
}

ColorMatrix saturation(double share)
{
    // The two parts add up to 1, as do the three light weights, so each row sums to 1 and greys
    // stay as they are. At -1 all rows equal the light weights, which leaves only brightness.
    const auto kept = float(1 + share), grey = 1 - kept;
    const float red = redLight * grey, green = greenLight * grey, blue = blueLight * grey;
    return colorRows({ red + kept, green, blue, red, green + kept, blue, red, green, blue + kept });
}

/** Turns about the axis of the greys, and keeps each colour about as bright as it was. */
ColorMatrix hue(double share)
{
    const double angle = share * std::numbers::pi;
    const auto c = float(std::cos(angle)), s = float(std::sin(angle));
    const float red = redLight * (1 - c), green = greenLight * (1 - c), blue = blueLight * (1 - c);
    // The factors of s cancel out in each row, as in 0.143 + 0.140 - 0.283 = 0, and the rest sums
    // to 1, so greys don't change. At share 0 this is the identity.
    return colorRows({
        red + c - redLight * s, green - greenLight * s, blue + (1 - blueLight) * s, //
        red + 0.143f * s, green + c + 0.140f * s, blue - 0.283f * s, //
        red - (1 - redLight) * s, green + greenLight * s, blue + c + blueLight * s, //
    });
}

}

ColorMatrix colorMatrix(const ColorAdjustment& adjustment)
{
    auto all = brightness(adjustment.brightness);
    for (const auto& next : { contrast(adjustment.contrast), hue(adjustment.hue), saturation(adjustment.saturation) })
        all = chained(all, next);
    return all;
}

ColorMatrix colorMatrix(const ColorTransform& transform)
{
    const double rows[] = {
        transform.redMultiplier, 0, 0, 0, transform.redOffset, //
        0, transform.greenMultiplier, 0, 0, transform.greenOffset, //
        0, 0, transform.blueMultiplier, 0, transform.blueOffset, //
        0, 0, 0, transform.alphaMultiplier, transform.alphaOffset, //
    };
    ColorMatrix matrix {};
    // Copying converts double to float, which braces around the array would reject as narrowing.
    std::copy(std::begin(rows), std::end(rows), matrix.begin());
    return matrix;
}

void recolor(std::uint32_t* pixels, std::size_t count, const ColorMatrix& matrix)
{
    for (auto* pixel = pixels; pixel != pixels + count; ++pixel) {
        const auto stored = *pixel;
        const auto alpha = static_cast<float>(stored >> 24);
        // Skipping these also avoids dividing by zero below.
        if (alpha == 0)
            continue;
        // The pixels are premultiplied, but the matrix is meant for straight colours.
        const float whole = 255 / alpha;
        // A stored red of 64 at alpha 128 stands for 64 * 255 / 128 = 127.5.
        const float red = float(stored >> 16 & 255) * whole, green = float(stored >> 8 & 255) * whole,
                    blue = float(stored & 255) * whole;
        const auto mixed = [&](int row) {
            const auto* share = &matrix[row * 5];
            const float sum = share[0] * red + share[1] * green + share[2] * blue + share[3] * alpha + share[4];
            return std::clamp(sum, 0.f, 255.f);
        };
        // The colours are premultiplied again by the new alpha, not the old one. As mixed() stops
        // at 255, no channel ends up above that alpha.
        const float newAlpha = mixed(3), part = newAlpha / 255;
        const auto channel = [&](int row) { return static_cast<std::uint32_t>(mixed(row) * part + 0.5f); };
        *pixel = static_cast<std::uint32_t>(newAlpha + 0.5f) << 24 | channel(0) << 16 | channel(1) << 8 | channel(2);
    }
}

}
