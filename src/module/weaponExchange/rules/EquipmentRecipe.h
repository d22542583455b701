#pragma once

#include "runtime/core/App.h"
#include "runtime/data/Value.h"

#include <string>
#include <vector>

namespace game {

/** The prop's name without what it has in brackets, and if wanted with its bonuses. Empty for an unknown prop. */
std::string GetPropDesc(const Value& id, bool withAttributes);

/** What goes into a recipe or comes out of it: { id, num }, or { type "userMoney", num }. */
struct RecipeEntry {
    Value data;

    bool isIngots() const { return data["type"] == "userMoney"; }
    /** The player has enough of it. */
    bool isAvailable() const;
    /** "铁剑×2", or "30元宝". */
    std::string text() const;
};

/** Turns props, and for an upgrade also ingots, into other props. */
struct EquipmentRecipe {
    bool isUpgrade;
    std::vector<RecipeEntry> inputs; // at most three
    std::vector<RecipeEntry> outputs; // at most two

    static std::vector<EquipmentRecipe> exchanges(const Value& pubinfo);
    static std::vector<EquipmentRecipe> upgrades(const Value& pubinfo);

    bool isPossible() const;
    /** The question before it is made. */
    std::string GetExchangeTip() const;
};

}
