#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace rt {

/** The text with every damaged byte replaced. */
std::string validText(std::string_view text);

/** Empty optional for an unknown character set, and for text that one of the two can't represent. */
std::optional<std::string> converted(std::string_view text, const std::string& from, const std::string& to);

std::u32string toLetters(std::string_view text);
std::string toText(std::u32string_view letters);

/** The length in UTF-16 units, which is what limits and servers count. */
std::size_t lengthInUnits(std::string_view text);
inline std::size_t unitsOf(char32_t letter) { return letter > 0xFFFF ? 2 : 1; }

constexpr bool isUnicode(std::uint32_t letter)
{
    return letter > 0 && letter < 0x110000 && (letter < 0xD800 || letter > 0xDFFF);
}

}
