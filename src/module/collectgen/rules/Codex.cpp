/*
 * Works out which generals can be collected from the player's records and a further list of ids,
 * and answers lookups by id. `dataSelect` must run again after the player's data change, as the
 * two id lists are copies; `canCollects` is fetched only once, in the constructor.
 */
#include "Codex.h"

#include "app/LanguageInfo.h"
#include "words/earnedItems.h"
#include "words/words.h"

namespace game {

Codex::Codex(const Value& data)
    : data(data)
    , canCollects(data["4"]["canCollects"])
{
    dataSelect();
}

void Codex::dataSelect()
{
    collectOkArr = earnedItems(data["4"]["collects"]);
    genDataArr.clear();
    for (const auto& [key, general] : data["2.gens"].fields())
        if (const int id = general["id"].toInt(); isInService(general) && !isCollectable(id) && !isCollected(id))
            genDataArr.push_back(id);
    newLen = std::ssize(genDataArr);
    for (const auto& further : canCollects.items())
        if (const int id = further.toInt(); (newLen == 0 || !isCollectable(id)) && !isCollected(id))
            genDataArr.push_back(id);
}

std::vector<int> Codex::group(int tab) const
{
    std::vector<int> ids;
    for (const auto& id : data["gensort.data"]["sorts"]["s" + std::to_string(tab)]["players"].items())
        ids.push_back(id.toInt());
    return ids;
}

std::string Codex::gidOf(int id) const
{
    if (!isCollectable(id))
        return "";
    // Own generals fill the positions below `newLen`. With own ids 12 and 40 and a further 7,
    // `newLen` is 2: 7 at position 2 goes out as "7", while 40 at position 1 needs its record key.
    if (std::ranges::find(genDataArr, id) - genDataArr.begin() >= newLen)
        return std::to_string(id);
    std::string gid;
    for (const auto& [key, general] : data["2.gens"].fields())
        if (isInService(general) && general["id"].toInt() == id)
            gid = key.toText();
    return gid;
}

Value Codex::row(int id) const { return data["generalConProp.data"][generalKey(id)]; }

std::string Codex::textDescription(int id, bool isMasked) const
{
    const auto general = row(id);
    if (!general["x"])
        return "";
    auto text = (isMasked ? "??" : generalName(general)) + ", ";
    if (general["z"])
        text += LanguageInfo::text("collectgen_zi") + (isMasked ? "??" : general["z"].toText()) + ", ";
    return text + general["intro"].otherwise("").toText();
}

double Codex::percentage() const
{
    double total = 0;
    for (int tab = 0; tab < wiJiangTypeNum; ++tab)
        total += static_cast<double>(group(tab).size());
    // With 37 of 240 collected, 1541.66 is cut to 1541 and gives 15.41. With empty groups the
    // result is 0 instead of a division by zero.
    return total ? std::trunc(static_cast<double>(collectOkArr.size()) / total * 10000) / 100 : 0;
}

}
