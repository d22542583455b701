#pragma once

#include <cstdint>

namespace rt {

/** Bytes that lie in rows: one for each pixel, or one for each channel of it. */
struct ByteRows {
    std::uint8_t* bytes;
    int width; // pixels
    int height;
    int channels;
};

/** Averages each pixel with those around it, in a square of this size, so many times. */
void blurBoxes(const ByteRows& rows, double size, int times);

/** How far the blurring carries a pixel's colour. */
int reachOfBoxes(double size, int times);

}
