#pragma once

#include "game.h"
#include "runtime/core/App.h"
#include "runtime/data/Value.h"

#include <string>
#include <vector>

namespace game {

/** The prop's name without its bracketed part, optionally followed by its bonuses. Empty for an unknown prop. */
std::string GetPropDesc(const Value& id, bool withAttributes);

/** An input or output of a recipe: { id, num }, or { type: "userMoney", num }. */
struct RecipeEntry {
    Value data;

    bool isIngots() const { return data["type"] == "userMoney"; }
    /** Whether the player has enough of it. */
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
    /** The text of the confirmation box. */
    std::string GetExchangeTip() const;
};

}
