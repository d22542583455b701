#pragma once

#include "game.h"
#include "runtime/core/App.h"
#include "runtime/data/Value.h"

namespace game {

/** What the list of generals has loaded. Its rows, filters, sorts, rules and orders read it. */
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

    // Of the listed lord: his generals ("2.gens"), cities ("1") and profile ("4").
    Value Data_Gens;
    Value Data_Citys;
    Value Data_UserExp;
    Value possessedRatio;
    Value Data_OtherZero; // his record, when he is not the player

    // Of the player, whoever is listed.
    Value Data_Zero;
    Value Data_MyZero;
    Value Data_MyGens;
    Value Data_MyCitys;
    Value Data_MyUserExp;

    /** Keys of generals whose posts are being cancelled. The order sets it, so that their status is drawn anew. */
    Value appointArrOld;

    /** Takes the tables and that lord's nodes, by their paths. False, and nothing changes, when one is missing. */
    bool take(const Value& all, const std::string& uid);

    // By a general's record.
    Value configOf(const Value& general) const;
    Value cityOf(const Value& general) const;
    std::string cityNameOf(const Value& general) const;
    /** The list of posts of his city that holds him: "arr0", "arr1" or "arr2"; empty for none. */
    std::string postListOf(const Value& general) const;
};

}
