#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace rt {

/** The text with every damaged byte replaced. */
std::string validText(std::string_view text);

/** Nothing for an unknown character set, and for text that one of the two doesn't hold. */
std::optional<std::string> converted(std::string_view text, const std::string& from, const std::string& to);

std::u32string toLetters(std::string_view text);
std::string toText(std::u32string_view letters);

/** The length that limits and servers count: in 16-bit units. */
std::size_t lengthInUnits(std::string_view text);
inline std::size_t unitsOf(char32_t letter) { return letter > 0xFFFF ? 2 : 1; }

constexpr bool isUnicode(std::uint32_t letter)
{
    return letter > 0 && letter < 0x110000 && (letter < 0xD800 || letter > 0xDFFF);
}

}
