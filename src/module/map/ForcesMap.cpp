/*
 * Sorts the cities of a world into forces and gives each force a colour and a hue.
 * AssignedColorValue has to run first: it clears the old result, collects the cities by the word
 * that forceWord finds for their holder, and then colours the complete set. The getters go from a
 * city's cid to its force through forceColorInfoObj. The drawing methods turn the forces into
 * groups of cities and pass them to DrawForcesColor.
 */
#include "ForcesMap.h"

#include "app/ConstInfo.h"
#include "app/ModuleName.h"
#include "module/shell/proxy/ProxyFixedData.h"
#include "words/words.h"

#include <set>

namespace game {

namespace {

constexpr auto ownWord = "0";
constexpr auto banditsWord = "2";
constexpr auto godsWord = "3";
constexpr auto nobodyWord = "-1";

/** Evenly spaced hues that keep a margin from red, the player's own colour. */
std::vector<int> spreadHues(int count)
{
    // Each hue sits in the middle of its step. For 4 hues the step is (360 - 48) / 4 = 78, which
    // gives 63, 141, 219 and 297. A count of 0 gives an empty list, as the loop doesn't run.
    constexpr double margin = 24;
    const double step = (360 - 2 * margin) / count;
    std::vector<int> hues;
    for (int i = 0; i < count; ++i)
        hues.push_back(int((i + 0.5) * step + margin));
    return hues;
}

/** The table holds hexadecimal digits without a prefix. An index beyond its end gives 0. */
std::uint32_t colorAt(const Value& table, int index)
{
    return std::uint32_t(std::strtoul(table[index].toText().c_str(), nullptr, 16));
}

}

std::string ForcesMap::forceWord(const Value& city)
{
    switch (kindOf(city)) {
    case CityKind::lords:
        return ownWord;
    case CityKind::computers: {
        const auto master = city["masterID"].toText();
        return master == nobodyWord ? master : "g" + master; // the prefix keeps ids 0, 2 and 3 apart from the kinds
    }
    case CityKind::bandits:
        return banditsWord;
    case CityKind::gods:
        return godsWord;
    }
    return {};
}

void ForcesMap::AssignedColorValue(const Value& cities, const std::string& uid)
{
    // Stored because it begins the name of each force, which find builds again from the same UID.
    UID = uid.empty() || uid == "-1" ? ownUid() : uid;
    ForcesInfoDict.clear();
    forceColorInfoObj.clear();
    collect(cities);
    color();
}

void ForcesMap::collect(const Value& cities)
{
    for (const auto& [key, city] : cities.fields()) {
        const auto word = forceWord(city);
        if (word.empty())
            continue;
        const auto name = UID + "_" + word, cid = city["cid"].toText();
        // The first city of a force creates its entry, and later ones are added to it.
        auto& force = ForcesInfoDict.try_emplace(name, Force { name, name }).first->second;
        force.cityIDs.push_back(cid);
        force.cityConfIDs.push_back(city["id"].toText());
        forceColorInfoObj[cid] = name;
    }
}

void ForcesMap::color()
{
    const auto table = ConstInfo::getInstance().colorArr = ProxyFixedData::lookUp("someOther.data.colorArr");
    auto *own = find(ownWord), *withoutLord = find(nobodyWord);
    // Bandits take the last colour of the table and gods the one before it. Both places stay in
    // the list even when null, so the first computer lord always gets index 2 - 1 = 1, the next
    // one 2, and index 0 is left for the player's force.
    std::vector<std::pair<Force*, int>> others {
        { find(banditsWord), int(table.size()) - 1 },
        { find(godsWord), int(table.size()) - 2 },
    };
    const std::set<const Force*> known { own, withoutLord, others[0].first, others[1].first };
    for (auto& [name, force] : ForcesInfoDict)
        if (!known.contains(&force))
            others.emplace_back(&force, int(others.size()) - 1);

    // One hue for each force except the cities without a lord, so the list can't run out below.
    // The own force is counted too, though it gets a fixed hue. With own, bandits and gods the
    // hues are 76, 180 and 284; bandits take 284, gods 180, and 76 is left over.
    auto hues = spreadHues(int(ForcesInfoDict.size()) - (withoutLord ? 1 : 0));
    for (const auto& [force, index] : others) {
        if (!force)
            continue;
        force->colorH = hues.back();
        force->color = colorAt(table, index);
        hues.pop_back();
    }
    if (own) {
        // Lies inside the margin of 24 that spreadHues leaves free, so no other force comes this
        // close to red.
        own->colorH = 15;
        own->color = colorAt(table, 0);
    }
    if (withoutLord)
        withoutLord->color = nobody;
}

Force* ForcesMap::find(const std::string& word)
{
    const auto found = ForcesInfoDict.find(UID + "_" + word);
    return found == ForcesInfoDict.end() ? nullptr : &found->second;
}

const Force* ForcesMap::forceOf(const std::string& cid) const
{
    const auto name = forceColorInfoObj.find(cid);
    // The lookup with at() can't fail, because collect writes both maps together and
    // AssignedColorValue clears both.
    return name == forceColorInfoObj.end() ? nullptr : &ForcesInfoDict.at(name->second);
}

std::uint32_t ForcesMap::getForceColor(const std::string& cid) const
{
    const auto* force = forceOf(cid);
    return force ? force->color : 0;
}

int ForcesMap::getForceColorH(const std::string& cid) const
{
    const auto* force = forceOf(cid);
    return force ? force->colorH : -1;
}

std::vector<ForceGroup> ForcesMap::groupsAmong(
    std::vector<std::string> cities, const std::vector<std::string>& more) const
{
    cities.insert(cities.end(), more.begin(), more.end());
    std::vector<ForceGroup> groups;
    // Walks the forces and not the given keys, so a key that appears in both lists adds its city
    // no second time. The order of the forces and their cities also sets the numbers on the small
    // map.
    for (const auto& [name, force] : ForcesInfoDict) {
        ForceGroup group { {}, force.color };
        for (const auto& id : force.cityConfIDs)
            if (std::ranges::find(cities, cityKey(id)) != cities.end())
                group.cityConfIDs.push_back(id);
        // Forces without a wanted city are dropped, so the result is empty if nothing matches.
        if (!group.cityConfIDs.empty())
            groups.push_back(group);
    }
    return groups;
}

void ForcesMap::DrawForcesMap(
    const Ref<Picture>& target, const std::vector<std::string>& cities, const std::vector<std::string>& more) const
{
    DrawForcesColor::getInstance().DrawAllGroupSingle(target, groupsAmong(cities, more));
}

std::optional<SmallForcesMap> ForcesMap::DrawForcesMap_smap(
    const Ref<Picture>& target, const std::vector<std::string>& cities, const std::vector<std::string>& more) const
{
    return DrawForcesColor::getInstance().DrawAllGroupSingle_smap(target, groupsAmong(cities, more));
}

}
