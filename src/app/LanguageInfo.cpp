/*
 * Looks up the game's texts by key and fills in their placeholders; a missing key is reported,
 * except for the empty one.
 */
#include "LanguageInfo.h"

#include "runtime/core/Unknown.h"

namespace game {

std::string LanguageInfo::text(std::string_view key)
{
    if (!key.empty() && !has(key))
        reportUnknown("text", std::string(key));
    return getInstance().info[key].toText();
}

std::string LanguageInfo::text(
    std::string_view key, std::initializer_list<std::pair<std::string_view, std::string>> placeholders)
{
    auto result = text(key);
    // Replaces only the first occurrence of each placeholder, in the given order, so an inserted
    // value can itself contain a later placeholder.
    for (const auto& [placeholder, value] : placeholders)
        if (const auto found = result.find(placeholder); found != result.npos)
            result.replace(found, placeholder.size(), value);
    return result;
}

}
