#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace rt {

class Picture;

}

/**
 * The container of ready-made textures, files that end in .gtex. Numbers stand with their high byte first:
 *
 *     4 bytes  "gtex"
 *     1 byte   version, 1
 *     1 byte   kind of the pixels, 0: red, green, blue and alpha, a byte each, colours premultiplied
 *     1 byte   number of levels: 1, or as many as it takes to halve the size down to 1 x 1
 *     1 byte   0
 *     2 bytes  width
 *     2 bytes  height
 *     for each level, from the full size down:
 *         4 bytes  size of what follows
 *         ...      the rows from the top, compressed by zlib
 */
namespace rt::gpu {

/** A picture as the GPU takes it: red, green, blue, alpha, premultiplied, row after row from the top. */
struct Level {
    int width = 0;
    int height = 0;
    std::vector<std::uint8_t> pixels;
};

/** The picture in full size, optionally followed by its mipmaps down to 1 x 1. */
using Levels = std::vector<Level>;

Level toLevel(const Picture& picture);
/** The same, into the memory that the level has already. */
void fillLevel(Level& level, const Picture& picture);

bool isGtex(std::string_view file);
/** Halved copies (mipmaps) make it look smooth when it is drawn much smaller. */
std::string writeGtex(const Picture& picture, bool halvedCopies = true);
/** Empty, with a log line, when the file is damaged. */
Levels readGtex(std::string_view file);

}
