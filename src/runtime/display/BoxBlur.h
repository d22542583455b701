#pragma once

#include <cstdint>

namespace rt {

/** Rows of bytes: one byte for each pixel, or one for each of its channels. */
struct ByteRows {
    std::uint8_t* bytes;
    int width; // pixels
    int height;
    int channels;
};

/** Averages each pixel with those around it, in a square of this size, so many times. */
void blurBoxes(const ByteRows& rows, double size, int times);

/** How many pixels the blur reaches. */
int reachOfBoxes(double size, int times);

}
