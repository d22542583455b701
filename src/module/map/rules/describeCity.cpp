/*
 * Collects the texts for a city's pop-up into named pools and draws one at random. The constructor
 * fills `describe` once for the singleton. A query turns the city's kind and the world, and for a
 * lord's city also whether it is hosted or can be attacked, into a pool's name. In the player's
 * own world a city that no lord holds first gets its fixed tip from `pubinfo`, if there is one.
 */
#include "describeCity.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "module/shell/proxy/ProxyFixedData.h"
#include "words/words.h"

namespace game {

describeCity::describeCity()
    : pubinfo(ProxyFixedData::lookUp("pubinfo.data"))
{
    // The pools' names are those that `poolOf` returns. A last digit of 1 means another lord's world.
    registerOffDesc("sCityDetail_generic_descNum", "sCityDetail_generic_desc", { "d10", "d20", "d11", "d21" });
    registerOffDesc("sCityDetail_gandit_descNum", "sCityDetail_bandit_desc", { "d10", "d11" });
    registerOffDesc("sCityDetail_god_descNum", "sCityDetail_god_desc", { "d20", "d21" });
    registerOffDesc("sCityDetail_my_AI_descNum", "sCityDetail_my_AI_desc", { "d00" });
    registerOffDesc("sCityDetail_my_myHosted_descNum", "sCityDetail_my_myHosted_desc", { "d130" });
    registerOffDesc("sCityDetail_my_myControl_descNum", "sCityDetail_my_myControl_desc", { "d030" });
    registerOffDesc("sCityDetail_other_AI_descNum", "sCityDetail_other_AI_desc", { "d01" });
    registerOffDesc("sCityDetail_other_canAttack_descNum", "sCityDetail_other_canAttack_desc", { "d1041" });
    registerOffDesc("sCityDetail_other_cannotAttack_descNum", "sCityDetail_other_cannotAttack_desc", { "d0041" });
}

void describeCity::registerOffDesc(const char* countKey, const char* textKey, std::initializer_list<const char*> pools)
{
    // The texts are numbered from 0: with a count of 3, those whose keys end in 0, 1 and 2 go into
    // every pool of the list. A count of 0 creates no pool.
    const int count = Value(LanguageInfo::text(countKey)).toInt();
    for (int i = 0; i < count; ++i)
        for (const auto* pool : pools)
            describe[pool].push_back(LanguageInfo::text(textKey + std::to_string(i)));
}

Value describeCity::describeCityByCityData(const std::string& mapUid, const Value& city) const
{
    const bool isOwnWorld = mapUid == ownUid();
    if (isOwnWorld && !isLordsCity(city))
        if (const auto fixed = pubinfo["smallCitydetailTip"][cityKey(city["id"])])
            return fixed;
    // Also reached by a small city of the player's own world for which the table has no tip.
    return createRandomDesc(poolOf(city, isOwnWorld));
}

std::string describeCity::poolOf(const Value& city, bool isOwnWorld) const
{
    const std::string world = isOwnWorld ? "0" : "1";
    switch (kindOf(city)) {
    case CityKind::lords:
        // At home only `isHosted` matters: 1 gives "d130", anything else "d030". In another's
        // world it is ignored, and the list of attackable cities decides.
        if (isOwnWorld)
            return city["isHosted"].toInt() == 1 ? "d130" : "d030";
        return canAttack(city["cid"].toInt()) ? "d1041" : "d0041";
    case CityKind::computers:
        return "d0" + world;
    case CityKind::bandits:
        return "d1" + world;
    case CityKind::gods:
        return "d2" + world;
    default:
        // Gives "d0" or "d1", for which no pool is registered, so these cities have no
        // description.
        return "d" + world;
    }
}

bool describeCity::canAttack(int city) const
{
    for (const auto& other : pubinfo["canAttCityArr"].items())
        if (other.toInt() == city)
            return true;
    return false;
}

Value describeCity::createRandomDesc(const std::string& pool) const
{
    const auto found = describe.find(pool);
    if (found == describe.end())
        return nullptr;
    // A pool comes into being with its first text, so the bound is at least 1 here.
    return found->second[app().random.below(static_cast<int>(found->second.size()))];
}

}
