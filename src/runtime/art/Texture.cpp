/*
 * Computes square textures from noise, each on its first use, and keeps them until the program
 * ends, so the returned references stay valid. A function gives the depth of each pixel, and
 * `texture` turns it into black or white of that opacity.
 */
#include "Texture.h"

#include "Noise.h"
#include "runtime/display/Picture.h"

namespace rt::art {

namespace {

constexpr int size = 256;

/** Depth from -1 (black) over 0 (clear) to 1 (white) for each pixel. */
template <class Depth> Ref<Picture> texture(const Depth& depth)
{
    const auto picture = make<Picture>(size, size);
    auto* pixels = picture->pixels();
    for (int y = 0; y < size; ++y)
        for (int x = 0; x < size; ++x) {
            const double light = std::clamp(depth(x, y), -1.0, 1.0);
            const auto alpha = static_cast<std::uint32_t>(std::abs(light) * 255);
            // White is premultiplied, so alpha repeats in all four bytes: 0.5 gives 0x7F7F7F7F and
            // -0.5 gives 0x7F000000.
            pixels[y * size + x] = light < 0 ? alpha << 24 : alpha * 0x01010101;
        }
    return picture;
}

}

const Picture& woodTexture()
{
    static const auto picture = texture([](int x, int y) {
        // The periods must be `size` over the divisors, here 256 / 128 = 2 and 256 / 64 = 4, or a
        // seam shows.
        const double bend = ridges(x / 128.0, y / 64.0, 2, 5, 2, 4) * 5;
        const double fibres = ridges(x / 128.0, y / 4.0 + bend, 3, 11, 2, 64) - 0.5;
        // Whole-number division makes pores seven pixels long, in about one of twenty places.
        const double pores = chance(x / 7, y, 17) > 0.95 ? -0.16 : 0;
        return fibres * (fibres > 0 ? 0.22 : 0.95) + pores; // lacquer darkens the grain and hides its light
    });
    return *picture;
}

const Picture& paperTexture()
{
    static const auto picture = texture([](int x, int y) {
        return (ridges(x / 32.0, y / 32.0, 4, 23, 8, 8) - 0.5) * 0.55 + (chance(x, y, 29) - 0.5) * 0.12;
    });
    return *picture;
}

}
