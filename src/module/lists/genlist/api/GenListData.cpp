#include "GenListData.h"

#include "services/Utilities.h"
#include "words/words.h"

namespace game {

Value GenListData::configOf(const Value& general) const { return Data_GensConf[generalKey(general["id"])]; }

Value GenListData::cityOf(const Value& general) const { return Data_Citys["citys"][cityKey(general["cityID"])]; }

std::string GenListData::cityNameOf(const Value& general) const
{
    return Data_CitysConf[cityKey(general["cityID"])]["name"].toText();
}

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
