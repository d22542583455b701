#pragma once

#include "constInfo/cityDetailConstInfo.h"
#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** The city on the screen with its lord's data: what the player may see of it, and what he may do there. */
struct ShownCity {
    std::string uid = {}; // of its lord
    Value city = {};
    Value cities = {}; // all of that lord's world
    Value generals = {};
    Value profile = {};

    Value row() const;
    /** One that the player rules, seen in his own world. */
    bool showMyCityDetail() const;
    /** Its figures may be seen. */
    bool cityDetailDB() const { return showMyCityDetail() || city["spy"]; }
    bool isUpgrading() const { return city["status"].toInt() == 1; }
    bool isDamaged() const { return city["life"].toInt() < city["maxLife"].toInt(); }
    bool hasPeopleToGrow() const;
    bool offersUpgrade() const;
    bool offersResearch() const;
    /** Below 0 when no research runs. */
    double researchSecondsLeft() const;
    bool IsCanPlunder() const;
    bool showsPosts() const;

    /** Why the action can't begin; empty when it can. */
    std::string refusalOf(const std::string& action) const;
    /** Some help is not for strangers. */
    bool IsCanDispatch(const std::string& action) const;
    /** The keys of the lord's own cities. */
    Value GetMyCitysArr(const std::string& except = "") const;
    /** Generals who serve here and are not at work. */
    int GetCityGensNum() const;
    /** Takes those off the posts who no longer serve here. With the officer goes the civilian. */
    void dropStaleHolders() const;

    // Markup.
    std::string masterText() const;
    std::string defenceText() const;
    std::string introduction() const;
    std::string GetScienceLevel() const;
    std::string GetMoneyLevel() const { return levyText("moneyTaxLevel", "moneyTaxRatio"); }
    std::string GetFoodsLevel() const { return levyText("foodsTaxLevel", "foodsTaxRatio"); }
    /** The holder of a seat, or what a holder would bring. */
    std::string GetTextstring(const cityDetailConstInfo::Post& post, int seat) const;

private:
    std::string levyText(const char* levelField, const char* ratios) const;
    std::string nameOf(const Value& gid) const;
};

}
