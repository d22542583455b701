/*
 * Gives a picture the look of brush strokes: each pixel takes the mean colour of the calmest of
 * four squares that touch it, which smooths surfaces but keeps edges sharp. Sums is built from the
 * untouched picture first, so that paintOver can then write its results in place.
 */
#include "Painterly.h"

#include "runtime/display/Picture.h"

#include <array>

namespace sandbox {

namespace {

/** Sums over the rectangle from the picture's corner to each pixel, so that any area's sum takes four look-ups. */
class Sums {
public:
    // The table has an extra row and column of zeros, so areas at the border need no special case.
    // In this constructor width means the parameter, the picture's width, while index uses the
    // member, which is one larger.
    Sums(const std::uint32_t* pixels, int width, int height)
        : width(width + 1)
        , sums(std::size_t(width + 1) * (height + 1))
    {
        for (int y = 0; y < height; ++y) {
            Sum row {};
            for (int x = 0; x < width; ++x) {
                const auto pixel = pixels[y * width + x];
                const std::array<double, 3> color { double(pixel >> 16 & 255), double(pixel >> 8 & 255),
                    double(pixel & 255) };
                const double light = color[0] * 0.3 + color[1] * 0.6 + color[2] * 0.1;
                for (int channel = 0; channel < 3; ++channel)
                    row[channel] += color[channel];
                row[3] += light;
                row[4] += light * light;
                for (int part = 0; part < 5; ++part)
                    sums[index(x + 1, y + 1)][part] = sums[index(x + 1, y)][part] + row[part];
            }
        }
    }

    using Sum = std::array<double, 5>; // red, green, blue, light, light squared

    // Right and bottom are exclusive: of(2, 3, 5, 7) covers 3 x 4 pixels. The corner at the top
    // left is added back because it was subtracted twice.
    Sum of(int left, int top, int right, int bottom) const
    {
        Sum sum;
        for (int part = 0; part < 5; ++part)
            sum[part] = sums[index(right, bottom)][part] - sums[index(left, bottom)][part]
                - sums[index(right, top)][part] + sums[index(left, top)][part];
        return sum;
    }

private:
    std::size_t index(int x, int y) const { return std::size_t(y) * width + x; }

    int width;
    std::vector<Sum> sums;
};

}

void paintOver(rt::Picture& picture, int reach)
{
    auto* pixels = picture.pixels();
    const int width = picture.width, height = picture.height;
    const Sums sums(pixels, width, height);
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x) {
            // This is above any possible variance of light from 0 to 255, so the first square is
            // always accepted.
            double calmest = 1e9;
            std::uint32_t touch = 0;
            // The pixel is in turn the bottom right, bottom left, top right and top left corner of
            // a square with sides of reach + 1.
            for (const auto& [stepX, stepY] : { std::pair(-reach, -reach), { 0, -reach }, { -reach, 0 }, { 0, 0 } }) {
                // At the left and top borders a square is moved inside, and at the right and
                // bottom it is cut off. It keeps at least one pixel, so count is never zero.
                const int left = std::clamp(x + stepX, 0, width - 1), top = std::clamp(y + stepY, 0, height - 1);
                const int right = std::min(left + reach + 1, width), bottom = std::min(top + reach + 1, height);
                const double count = double(right - left) * (bottom - top);
                const auto sum = sums.of(left, top, right, bottom);
                // The unrest is the variance, the mean of the squares less the square of the mean.
                // Lights of 10 and 20 give 250 - 225 = 25.
                const double light = sum[3] / count, unrest = sum[4] / count - light * light;
                if (unrest >= calmest)
                    continue;
                calmest = unrest;
                // The result is fully opaque, whatever the pixel's alpha was.
                touch = 0xFF000000;
                for (int channel = 0; channel < 3; ++channel)
                    touch |= static_cast<std::uint32_t>(sum[channel] / count + 0.5) << (16 - 8 * channel);
            }
            pixels[y * width + x] = touch;
        }
}

}
