/*
 * Hashes a text with MD5, passing pure ASCII on unchanged and reducing other text to bytes first.
 */
#include "MD5.h"

#include "runtime/data/Digest.h"
#include "runtime/data/Unicode.h"

namespace game::MD5 {

std::string hash(std::string_view text)
{
    const auto isAscii = [](char letter) { return static_cast<unsigned char>(letter) < 0x80; };
    if (std::ranges::all_of(text, isAscii))
        return md5(text);
    std::string bytes;
    for (const char32_t letter : toLetters(text)) {
        // The high surrogate's low byte: U+1F600 adds 3D here and 00 below.
        if (unitsOf(letter) == 2)
            bytes += static_cast<char>((letter - 0x10000) >> 10);
        bytes += static_cast<char>(letter);
    }
    return md5(bytes);
}

}
