/*
 * Packs pictures into texture containers and unpacks them into levels of pixels. Writing turns the
 * picture into bytes in red, green, blue, alpha order, averages each level down to the next if
 * halved copies are wanted, and compresses every level on its own behind its size. Reading checks
 * the head first, then takes level after level off the front of the view, so the levels must be
 * read in the order they were written. Level sizes are not stored: both sides derive them by the
 * same halving.
 */
#include "Gtex.h"

#include "runtime/core/Error.h"
#include "runtime/core/Log.h"
#include "runtime/display/Picture.h"
#include "runtime/display/PictureFile.h"

#include <cstring>
#include <zlib.h>

namespace rt::gpu {

namespace {

// The length is given because the text contains a zero byte, at which a view made from the bare
// pointer would end.
constexpr std::string_view mark { "gtex\1\0", 6 }; // with the version and the pixel format
constexpr std::size_t headSize = 12;
constexpr int greatestSize = 16384;
constexpr std::size_t greatestRatio = 1032; // zlib never packs tighter

// Appends the high byte first: 0x1234 in 2 bytes is shifted by 8 to give 0x12, then by 0 to give
// 0x34. Bits beyond the given bytes are dropped.
void writeNumber(std::string& file, std::size_t number, int bytes)
{
    while (bytes-- > 0)
        file += static_cast<char>(number >> bytes * 8);
}

std::size_t readNumber(std::string_view bytes)
{
    std::size_t number = 0;
    // Without the cast, a byte above 127 could be negative and would set all the higher bits. An
    // empty view gives 0.
    for (const char byte : bytes)
        number = number << 8 | static_cast<unsigned char>(byte);
    return number;
}

constexpr std::size_t atOnce = 16; // the compiler vectorises only loops of a known length

// Swaps the lowest and third bytes and leaves green and alpha in place: 0xFF112233 becomes
// 0xFF332211. `opaque` is or-ed in first, so it either forces alpha to 255 or changes nothing.
template <std::size_t count> void swapRedAndBlue(const std::uint32_t* from, std::uint32_t opaque, std::uint8_t* to)
{
    std::uint32_t swapped[count];
    for (std::size_t place = 0; place < count; ++place) {
        const auto pixel = from[place] | opaque;
        swapped[place] = (pixel & 0xFF00FF00) | (pixel & 0xFF) << 16 | (pixel >> 16 & 0xFF);
    }
    std::memcpy(to, swapped, sizeof swapped);
}

// Averages blocks of 2 x 2 pixels; adding 2 before the division by 4 rounds, so 0, 0, 1, 1 gives 1
// rather than 0. The clamping in `pixel` matters once a side is 1, where the same row or column is
// read twice. Of an odd side, the last row or column is left out: 5 pixels become 2.
Level halved(const Level& level)
{
    Level half { std::max(1, level.width / 2), std::max(1, level.height / 2), {} };
    half.pixels.resize(std::size_t(half.width) * half.height * 4);
    const auto pixel = [&](int x, int y) {
        return &level.pixels[(std::size_t(std::min(y, level.height - 1)) * level.width + std::min(x, level.width - 1))
            * 4];
    };
    auto* next = half.pixels.data();
    for (int y = 0; y < half.height; ++y)
        for (int x = 0; x < half.width; ++x)
            for (int channel = 0; channel < 4; ++channel)
                *next++ = (pixel(x * 2, y * 2)[channel] + pixel(x * 2 + 1, y * 2)[channel]
                              + pixel(x * 2, y * 2 + 1)[channel] + pixel(x * 2 + 1, y * 2 + 1)[channel] + 2)
                    / 4;
    return half;
}

std::string packed(const std::vector<std::uint8_t>& pixels)
{
    // `compressBound` gives the room for the worst case. `compress` then puts the real length into
    // `size`, to which the result is cut.
    auto size = compressBound(pixels.size());
    std::string result(size, '\0');
    if (compress(reinterpret_cast<Bytef*>(result.data()), &size, pixels.data(), pixels.size()) != Z_OK)
        throw Error("a texture could not be compressed");
    result.resize(size);
    return result;
}

/** Reads the next level from the front of the file; false when it is damaged. */
bool readLevel(std::string_view& file, Level& level)
{
    const auto size = readNumber(file.substr(0, 4)), pixels = std::size_t(level.width) * level.height * 4;
    file.remove_prefix(std::min<std::size_t>(4, file.size()));
    // These checks come before the memory is taken, so that a short file can't ask for a huge
    // level. A level of 1024 x 1024 has 4194304 bytes; divided by 1032 that is 4064, so fewer
    // packed bytes are refused.
    if (size > file.size() || pixels / greatestRatio > size || pixels / 4 > mostPixelsInFile)
        return false;
    level.pixels.resize(pixels);
    // Goes in as the room available and comes back as the bytes written. Data that is too long
    // fails in zlib, data that is too short fails the comparison below.
    auto unpacked = pixels;
    const auto result = uncompress(level.pixels.data(), &unpacked, reinterpret_cast<const Bytef*>(file.data()), size);
    file.remove_prefix(size);
    return result == Z_OK && unpacked == pixels;
}

Levels readStoredLevels(std::string_view file)
{
    if (!isGtex(file) || file.size() < headSize)
        return {};
    const auto count = readNumber(file.substr(6, 1));
    int width = static_cast<int>(readNumber(file.substr(8, 2))),
        height = static_cast<int>(readNumber(file.substr(10, 2)));
    if (width < 1 || height < 1 || width > greatestSize || height > greatestSize)
        return {};
    // A full chain has as many levels as the longer side has binary digits: 300 x 200 needs 9, for
    // widths of 300, 150, 75, 37, 18, 9, 4, 2 and 1.
    if (count != 1 && count != std::size_t(std::bit_width(unsigned(std::max(width, height)))))
        return {};
    file.remove_prefix(headSize);
    Levels levels;
    while (levels.size() < count) {
        levels.push_back({ width, height, {} });
        if (!readLevel(file, levels.back()))
            return {};
        // Must round just as `halved` does, or the expected byte counts would not match.
        width = std::max(1, width / 2);
        height = std::max(1, height / 2);
    }
    return levels;
}

}

Level toLevel(const Picture& picture)
{
    Level level;
    fillLevel(level, picture);
    return level;
}

void fillLevel(Level& level, const Picture& picture)
{
    const auto size = std::size_t(picture.width) * picture.height;
    level.width = picture.width;
    level.height = picture.height;
    level.pixels.resize(size * 4);
    if (picture.isFree()) {
        std::ranges::fill(level.pixels, 0);
        return;
    }
    const auto* from = picture.pixels();
    const std::uint32_t opaque = picture.transparent ? 0 : 0xFF000000; // an opaque picture stores no alpha
    std::size_t done = 0;
    // Whole blocks first, then the rest singly: 35 pixels make two blocks of 16 and 3 single
    // steps.
    for (; done + atOnce <= size; done += atOnce)
        swapRedAndBlue<atOnce>(from + done, opaque, &level.pixels[done * 4]);
    for (; done < size; ++done)
        swapRedAndBlue<1>(from + done, opaque, &level.pixels[done * 4]);
}

bool isGtex(std::string_view file) { return file.starts_with(mark); }

std::string writeGtex(const Picture& picture, bool halvedCopies)
{
    // The upper limit also makes sure that both sides fit into the 2 bytes they get in the head.
    if (picture.width < 1 || picture.height < 1 || picture.width > greatestSize || picture.height > greatestSize)
        throw Error("no texture can be " + std::to_string(picture.width) + " x " + std::to_string(picture.height));
    Levels levels { toLevel(picture) };
    while (halvedCopies && (levels.back().width > 1 || levels.back().height > 1))
        levels.push_back(halved(levels.back()));
    std::string file(mark);
    writeNumber(file, levels.size(), 1);
    writeNumber(file, 0, 1);
    writeNumber(file, picture.width, 2);
    writeNumber(file, picture.height, 2);
    for (const auto& level : levels) {
        const auto pixels = packed(level.pixels);
        writeNumber(file, pixels.size(), 4);
        file += pixels;
    }
    return file;
}

Levels readGtex(std::string_view file)
{
    auto levels = readStoredLevels(file);
    if (levels.empty())
        logLine("damaged texture file of " + std::to_string(file.size()) + " bytes");
    return levels;
}

}
