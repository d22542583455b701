#pragma once

#include "game.h"
#include "module/citydetail/constInfo/cityDetailConstInfo.h"
#include "runtime/data/Value.h"
#include "words/words.h"

namespace game {

/** The city on the screen and its lord's data, with the rules for what the player may see and do there. */
struct ShownCity {
    std::string uid = {}; // the lord whose world the city is in
    Value city = {};
    Value cities = {}; // all cities of that world
    Value generals = {};
    Value profile = {};

    Value row() const;
    /** True for a city that the player rules in his own world. */
    bool showMyCityDetail() const;
    /** True if the player may see the city's figures: it is his own, or he has spied on it. */
    bool cityDetailDB() const { return showMyCityDetail() || isSpiedOn(city); }
    bool isUpgrading() const { return city["status"].toInt() == CityStatus::upgrading; }
    bool isDamaged() const { return city["life"].toInt() < city["maxLife"].toInt(); }
    bool hasPeopleToGrow() const;
    bool offersUpgrade() const;
    bool offersResearch() const;
    /** Negative if no research is running. */
    double researchSecondsLeft() const;
    bool IsCanPlunder() const;
    bool showsPosts() const;

    /** The message why the action can't start; empty if it can. */
    std::string refusalOf(const std::string& action) const;
    /** False for the help pop-ups that would reveal figures hidden from the player. */
    bool IsCanDispatch(const std::string& action) const;
    /** The keys of the lord's own cities. */
    Value GetMyCitysArr(const std::string& except = "") const;
    /** The number of generals who serve here and are not at work. */
    int GetCityGensNum() const;
    /** Removes post holders who no longer serve in this city. Removing the officer also removes the civilian. */
    void dropStaleHolders() const;

    // These return markup.
    std::string masterText() const;
    std::string defenceText() const;
    std::string introduction() const;
    std::string GetScienceLevel() const;
    std::string GetMoneyLevel() const { return levyText("moneyTaxLevel", "moneyTaxRatio"); }
    std::string GetFoodsLevel() const { return levyText("foodsTaxLevel", "foodsTaxRatio"); }
    /** The name of the seat's holder or, for a free seat, the bonus that a holder would give. */
    std::string GetTextstring(const cityDetailConstInfo::Post& post, int seat) const;

private:
    std::string levyText(const char* levelField, const char* ratios) const;
    std::string nameOf(const Value& gid) const;
};

}
