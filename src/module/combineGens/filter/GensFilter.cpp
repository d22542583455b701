/*
 * Groups the generals of one quality by surname or by table row and keeps the groups of two or
 * more, since a lone general has no partner.
 */
#include "GensFilter.h"

#include "services/GeneralStats.h"
#include "words/words.h"

namespace game {

Value GensFilter::filter(int quality, const std::string& kind) const
{
    const bool isBySurname = kind == SAME_FISRTNAME;
    std::map<std::string, std::vector<Value>> groups;
    for (const auto& [key, general] : generals.fields()) {
        const auto row = table[generalKey(general["id"])];
        if (row && (isBySurname ? isInService(general) : kind == SAME_CONID)
            && BaseFun::GetGenNameColor(row).index == quality)
            groups[isBySurname ? row["x"].toText() : generalKey(general["id"])].push_back(key);
    }
    std::vector<Value> keys;
    // With keys a and b under one surname and c alone under another, the result is [a, b].
    for (const auto& [label, members] : groups)
        if (members.size() > 1)
            keys.insert(keys.end(), members.begin(), members.end());
    return keys.empty() ? list({ -1 }) : list(keys);
}

}
