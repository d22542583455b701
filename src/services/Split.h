/*
 * Cuts a text into parts at a separator and puts parts back together. Empty parts are kept: "a,,b"
 * gives "a", "" and "b".
 */
#pragma once

#include <algorithm>
#include <string>
#include <string_view>
#include <vector>

namespace game::BaseFun {

/** The parts between the separators; the whole text when there is none. */
inline std::vector<std::string> split(std::string_view text, std::string_view separator)
{
    std::vector<std::string> parts;
    /* The separator must not be empty, since the loop advances by its length. */
    for (auto end = text.find(separator); end != text.npos; end = text.find(separator)) {
        parts.emplace_back(text.substr(0, end));
        text.remove_prefix(end + separator.size());
    }
    parts.emplace_back(text);
    return parts;
}

inline std::vector<std::string> split(std::string_view text, char separator)
{
    return split(text, std::string_view(&separator, 1));
}

template <class Parts> std::string join(const Parts& parts, std::string_view separator)
{
    std::string text;
    for (const std::string_view part : parts)
        text.append(part).append(separator);
    /* Drops the last separator; without parts there is none to drop. */
    return text.substr(0, text.size() - std::min(text.size(), separator.size()));
}

}
