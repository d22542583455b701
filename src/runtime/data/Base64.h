#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>

namespace rt {

/** Base64 over an alphabet of one's own: 64 digits, then the pad. */
class Base64 {
public:
    static constexpr std::string_view standard = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/=";

    /** Throws when the alphabet has another size. */
    explicit Base64(std::string_view alphabet = standard);
    /** Makes the tables of each alphabet once. */
    static const Base64& of(std::string_view alphabet);

    std::string encode(std::string_view bytes) const;
    /** Passes over what is no digit. A pad ends the text when it stands third or fourth in its group. */
    std::string decode(std::string_view text) const;

private:
    static constexpr std::uint32_t noDigit = 1u << 24;
    using Digits = std::array<std::uint32_t, 256>; // a letter's part of three bytes, as they lie in memory

    void decodeRest(std::string_view text, std::string& bytes) const;

    std::string alphabet;
    std::array<Digits, 4> digits;
};

}
