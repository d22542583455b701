#pragma once

#include "game.h"
#include "runtime/core/App.h"
#include "runtime/data/Value.h"

namespace game {

/** The data that the list of generals has loaded. Its rows, filters, sorts, rules and orders read it. */
class GenListData final : public Object {
public:
    static GenListData& getInstance() { return single<GenListData>(); }

    /** The paths of the tables, joined by "|". */
    static std::string tablePaths();

    // The tables.
    Value Data_GensConf;
    Value Data_CitysConf;
    Value Data_PropsConf;
    Value Data_PostsConf;
    Value Data_SkillsConf;
    Value Data_PubInfo;

    // The listed lord's generals ("2.gens"), cities ("1") and profile ("4").
    Value Data_Gens;
    Value Data_Citys;
    Value Data_UserExp;
    Value possessedRatio;
    Value Data_OtherZero; // the listed lord's record, unless he is the player

    // The player's own data, whichever lord is listed.
    Value Data_Zero;
    Value Data_MyZero;
    Value Data_MyGens;
    Value Data_MyCitys;
    Value Data_MyUserExp;

    /** Keys of the generals whose posts are being cancelled. The order sets it, so that their status is redrawn. */
    Value appointArrOld;

    /**
     * Stores the tables and the lord's data from `all`, by path. Returns false and changes nothing if one is missing.
     */
    bool take(const Value& all, const std::string& uid);

    // These take a general's record.
    Value configOf(const Value& general) const;
    Value cityOf(const Value& general) const;
    std::string cityNameOf(const Value& general) const;
    /** The post that he holds in his city: "arr0", "arr1" or "arr2"; empty for none. */
    std::string postListOf(const Value& general) const;
};

}
