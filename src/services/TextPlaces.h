#pragma once

#include <algorithm>
#include <charconv>
#include <string_view>

namespace game {

/** Reads numbers at fixed positions of a text, and remembers whether any was invalid. */
struct TextPlaces {
    std::string_view text;
    bool areNumbers = true;

    int read(std::size_t place, std::size_t length)
    {
        int number = 0;
        const auto digits = text.substr(std::min(place, text.size()), length);
        const auto* end = digits.data() + digits.size();
        areNumbers = areNumbers && !digits.empty() && std::from_chars(digits.data(), end, number).ptr == end;
        return number;
    }
};

}
