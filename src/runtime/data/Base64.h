#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>

namespace rt {

/** Base64 with any alphabet: 64 digits, then the padding character. */
class Base64 {
public:
    static constexpr std::string_view standard = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/=";

    /** Throws when the alphabet has another size. */
    explicit Base64(std::string_view alphabet = standard);
    /** Makes the tables of each alphabet once. */
    static const Base64& of(std::string_view alphabet);

    std::string encode(std::string_view bytes) const;
    /** Skips characters that are not digits. Padding ends the text when it is third or fourth in its group. */
    std::string decode(std::string_view text) const;

private:
    static constexpr std::uint32_t noDigit = 1u << 24;
    using Digits = std::array<std::uint32_t, 256>; // each letter's bits within the three decoded bytes, in memory order

    void decodeRest(std::string_view text, std::string& bytes) const;

    std::string alphabet;
    std::array<Digits, 4> digits;
};

}
