/*
 * Decides whether a change of data concerns a listener, by comparing dotted paths key by key and
 * by the owner's id.
 */
#include "NoticeEvent.h"

#include "ConstInfo.h"

namespace game {

namespace {

// Cuts the first key off the path: "2.gens" gives "2" and leaves "gens".
std::string_view takeKey(std::string_view& path)
{
    const auto key = path.substr(0, path.find('.'));
    path.remove_prefix(std::min(key.size() + 1, path.size()));
    return key;
}

}

bool NoticeData::touches(std::string_view path) const
{
    std::string_view changed = name;
    while (!changed.empty() && !path.empty()) {
        const auto key = takeKey(path);
        if (takeKey(changed) != key && key != "*")
            return false;
    }
    // One path has ended without a difference, so it contains the other. A change without a name
    // touches nothing.
    return !name.empty();
}

bool NoticeData::isOf(const std::string& lord) const
{
    const auto& own = ConstInfo::getInstance().uid;
    return (uid.empty() ? own : uid) == (lord.empty() ? own : lord);
}

}
