#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace game::BaseFun {

/** The parts between the separators; the whole text when there is none. */
inline std::vector<std::string> split(std::string_view text, char separator)
{
    std::vector<std::string> parts;
    for (auto end = text.find(separator); end != text.npos; end = text.find(separator)) {
        parts.emplace_back(text.substr(0, end));
        text.remove_prefix(end + 1);
    }
    parts.emplace_back(text);
    return parts;
}

}
