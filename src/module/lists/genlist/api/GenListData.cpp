/*
 * Copies the loaded tables and the listed lord's data into the fields that the other files read,
 * and looks up what belongs to a general's record. tablePaths() and take() walk the same array, so
 * a table added there is both named and stored. The look-ups read those fields and so depend on an
 * earlier take() that returned true.
 */
#include "GenListData.h"

#include "module/shell/lookUps.h"
#include "services/Utilities.h"
#include "words/words.h"

namespace game {

namespace {

constexpr std::pair<const char*, Value GenListData::*> genListTables[] = {
    { "generalConProp.data", &GenListData::Data_GensConf },
    { "cityConProp.data", &GenListData::Data_CitysConf },
    { "propsConProp.data", &GenListData::Data_PropsConf },
    { "postConProp.data", &GenListData::Data_PostsConf },
    { "fightParObj.data", &GenListData::Data_SkillsConf },
    { "pubinfo.data", &GenListData::Data_PubInfo },
};

}

std::string GenListData::tablePaths()
{
    std::string paths;
    for (const auto& [path, cache] : genListTables)
        paths += (paths.empty() ? "" : "|") + std::string(path);
    return paths;
}

// All checks come before the first assignment. A check moved further down could leave old and new
// data mixed.
bool GenListData::take(const Value& all, const std::string& uid)
{
    const auto isEmpty = [&](const auto& table) { return all[table.first].size() == 0; };
    if (std::ranges::any_of(genListTables, isEmpty) || !all["2.gens"] || !all[Root::cities] || !all[Root::profile])
        return false;
    for (const auto& [path, cache] : genListTables)
        this->*cache = all[path];
    Data_Gens = all["2.gens"];
    Data_Citys = all[Root::cities];
    Data_UserExp = all[Root::profile];
    possessedRatio = playerData("2.possessedRatio", uid);
    // Stays empty for the player himself, whose record is in Data_Zero.
    Data_OtherZero = uid == ownUid() ? Value() : all[Root::record];
    Data_Zero = Data_MyZero = playerData(Root::record);
    Data_MyGens = playerData("2.gens");
    Data_MyCitys = playerData(Root::cities);
    Data_MyUserExp = playerData(Root::profile);
    return true;
}

Value GenListData::configOf(const Value& general) const { return Data_GensConf[generalKey(general["id"])]; }

Value GenListData::cityOf(const Value& general) const { return Data_Citys["citys"][cityKey(general["cityID"])]; }

std::string GenListData::cityNameOf(const Value& general) const
{
    return Data_CitysConf[cityKey(general["cityID"])]["name"].toText();
}

// The lists are searched in this order, so a general in both "arr0" and "arr2" gives "arr0". The
// key comes from his `gid`, whereas configOf() uses `id`, which names his row in the table.
std::string GenListData::postListOf(const Value& general) const
{
    const auto city = cityOf(general);
    const Value key = generalKey(general["gid"]);
    for (const auto* posts : { "arr0", "arr1", "arr2" })
        if (BaseFun::holds(city[posts], key))
            return posts;
    return "";
}

}
