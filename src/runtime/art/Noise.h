/*
 * Builds repeatable noise in steps: `chance` hashes lattice points, `hills` blends the four around
 * a place, and `ridges` sums `hills` at rising detail. Nothing is stored. To tile, a caller passes
 * as periods how many units one tile spans.
 */
#pragma once

#include <cmath>
#include <cstdint>

namespace rt::art {

/** A hash of the arguments, from 0 to below 1; the same on every machine. */
inline double chance(std::int32_t x, std::int32_t y = 0, std::int32_t seed = 0)
{
    auto mixed = static_cast<std::uint32_t>(x) * 0x8DA6B343u ^ static_cast<std::uint32_t>(y) * 0xD8163841u
        ^ static_cast<std::uint32_t>(seed) * 0xCB1AB31Fu;
    for (int round = 0; round < 2; ++round) {
        mixed ^= mixed >> 15;
        mixed *= 0x2C1B3C6Du;
        mixed ^= mixed >> 12;
    }
    /* The low 24 bits over 2^24 stay below 1, at most 16777215 / 16777216. */
    return (mixed & 0xFFFFFF) / 16777216.0;
}

/** Smooth value noise between 0 and 1, one feature per unit. With periods, it tiles. */
inline double hills(double x, double y, std::int32_t seed = 0, int periodX = 1 << 20, int periodY = 1 << 20)
{
    const double wholeX = std::floor(x), wholeY = std::floor(y);
    /* Flat at both ends, so neighbouring cells meet without a crease: 0.25 becomes 0.0625 * 2.5 =
       0.156. */
    const auto ease = [](double part) { return part * part * (3 - 2 * part); };
    const double shareX = ease(x - wholeX), shareY = ease(y - wholeY);
    const auto corner = [&](int stepX, int stepY) {
        const int column = (static_cast<int>(wholeX) + stepX) % periodX,
                  row = (static_cast<int>(wholeY) + stepY) % periodY;
        return chance(column, row, seed);
    };
    const double upper = std::lerp(corner(0, 0), corner(1, 0), shareX);
    const double lower = std::lerp(corner(0, 1), corner(1, 1), shareX);
    return std::lerp(upper, lower, shareY);
}

/** Several octaves of `hills`. */
inline double ridges(
    double x, double y, int layers, std::int32_t seed = 0, int periodX = 1 << 16, int periodY = 1 << 16)
{
    double sum = 0, weight = 0.5, total = 0;
    /* The periods double with the coordinates, so a finer layer tiles where the first one does.
       From the default periods, int holds for up to 14 layers. */
    for (int layer = 0; layer < layers; ++layer, weight /= 2, x *= 2, y *= 2, periodX *= 2, periodY *= 2) {
        sum += weight * hills(x, y, seed + layer, periodX, periodY);
        total += weight;
    }
    /* Three layers weigh 0.5 + 0.25 + 0.125 = 0.875; dividing by that keeps the range of `hills`.
       Needs at least one layer. */
    return sum / total;
}

}
