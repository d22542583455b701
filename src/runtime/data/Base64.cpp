/*
 * Converts between bytes and Base64 text through tables built once for an alphabet. Decoding has a
 * fast path that joins four table entries into three bytes at a time. At the first group with a
 * character that is no digit, it hands the remaining text to a slower loop that works letter by
 * letter.
 */
#include "Base64.h"

#include "runtime/core/Error.h"

#include <cstring>
#include <map>

namespace rt {

namespace {

constexpr std::uint32_t inMemoryOrder(std::uint32_t group)
{
    // Swaps the first and third byte, so that a little-endian copy puts them in reading order. For
    // "TWFu" the group 0x4D616E becomes 0x6E614D, which lies in memory as 4D 61 6E 00, "Man" and a
    // surplus zero.
    return group >> 16 | (group & 0xFF00) | (group & 0xFF) << 16;
}

}

Base64::Base64(std::string_view alphabet)
    : alphabet(alphabet)
{
    if (alphabet.size() != standard.size())
        throw Error("an alphabet for Base64 has 65 letters");
    for (std::size_t place = 0; place < digits.size(); ++place) {
        digits[place].fill(noDigit);
        for (std::uint32_t digit = 0; digit < 64; ++digit)
            digits[place][static_cast<std::uint8_t>(alphabet[digit])] = inMemoryOrder(digit << (18 - 6 * place));
    }
}

const Base64& Base64::of(std::string_view alphabet)
{
    // References into a map stay valid as it grows, so callers may keep the result.
    static std::map<std::string, Base64, std::less<>> known;
    const auto found = known.find(alphabet);
    return found != known.end() ? found->second : known.emplace(alphabet, alphabet).first->second;
}

std::string Base64::encode(std::string_view bytes) const
{
    // Filled with padding first; the loop leaves the places without data alone. One byte "M"
    // writes two digits and gives "TQ==".
    std::string text((bytes.size() + 2) / 3 * 4, alphabet[64]);
    auto* out = text.data();
    const auto byte = [&](std::size_t place) {
        return place < bytes.size() ? std::uint32_t(static_cast<std::uint8_t>(bytes[place])) : 0;
    };
    for (std::size_t i = 0; i < bytes.size(); i += 3) {
        const auto group = byte(i) << 16 | byte(i + 1) << 8 | byte(i + 2);
        for (std::size_t digit = 0; digit < 4; ++digit, ++out)
            if (digit == 0 || i + digit <= bytes.size())
                *out = alphabet[group >> (18 - 6 * digit) & 63];
    }
    return text;
}

std::string Base64::decode(std::string_view text) const
{
    // One byte more than the groups need, as each copy below writes four bytes for three.
    std::string bytes(text.size() / 4 * 3 + 1, '\0');
    auto* out = bytes.data();
    std::size_t place = 0;
    for (; place + 4 <= text.size(); place += 4, out += 3) {
        const auto* letters = reinterpret_cast<const std::uint8_t*>(text.data() + place);
        const auto group
            = digits[0][letters[0]] | digits[1][letters[1]] | digits[2][letters[2]] | digits[3][letters[3]];
        // noDigit lies above the 24 data bits, so a single bad letter lifts the joined value to at
        // least that.
        if (group >= noDigit)
            break;
        std::memcpy(out, &group, sizeof(group)); // the next group overwrites the surplus byte
    }
    bytes.resize(place / 4 * 3);
    decodeRest(text.substr(place), bytes);
    return bytes;
}

/** Letter by letter, for a text that is not all digits. */
void Base64::decodeRest(std::string_view text, std::string& bytes) const
{
    std::uint32_t group = 0;
    int count = 0;
    for (const char letter : text) {
        if (letter == alphabet[64] && count >= 2)
            break;
        const auto digit = digits[3][static_cast<std::uint8_t>(letter)];
        if (digit == noDigit)
            continue;
        // The table for the fourth place holds the plain digit in its third byte, hence the shift
        // by 16.
        group = group << 6 | digit >> 16;
        if (++count < 4)
            continue;
        bytes += { static_cast<char>(group >> 16), static_cast<char>(group >> 8), static_cast<char>(group) };
        group = 0;
        count = 0;
    }
    // Two digits hold 12 bits, the upper 8 of them a byte; three hold 18, enough for two bytes.
    // "TWE=" gives "M" by the shift of 10 and "a" by the shift of 2. A single leftover digit is
    // dropped.
    if (count >= 2)
        bytes += static_cast<char>(group >> (count == 2 ? 4 : 10));
    if (count == 3)
        bytes += static_cast<char>(group >> 2);
}

}
