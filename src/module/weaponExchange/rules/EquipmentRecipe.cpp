/*
 * Turns configuration rows into recipes, checks whether the player can pay for one, and words the
 * confirmation. The recipes keep only configuration data. Holdings are looked up at each check, so
 * the answer follows the player's present ingots and props.
 */
#include "EquipmentRecipe.h"

#include "app/LanguageInfo.h"
#include "module/shell/lookUps.h"
#include "services/Utilities.h"
#include "words/propBonuses.h"
#include "words/words.h"

#include <algorithm>

namespace game {

namespace {

std::vector<RecipeEntry> firstEntries(const Value& entries, std::size_t most)
{
    // Empty entries don't count towards the limit: with `most` at 2, the entries null, a, b, c
    // give a and b.
    std::vector<RecipeEntry> first;
    for (const auto& entry : entries.items())
        if (entry && first.size() < most)
            first.push_back({ entry });
    return first;
}

void appendListed(std::string& text, const std::string& item, const char* separator = "、")
{
    // The separator goes in front of each item but the first, so a and b become "a、b".
    text += (text.empty() ? "" : separator) + item;
}

}

std::string GetPropDesc(const Value& id, bool withAttributes)
{
    const auto row = propRow(id);
    if (!row)
        return "";
    auto name = row["name"].toText();
    // Only the full-width bracket is cut off here. Without one, find returns npos and substr keeps
    // the whole name.
    name = name.substr(0, name.find("（"));
    if (!withAttributes)
        return name;

    std::string bonuses;
    // The division drops the remainder: 23 becomes "+4", and a value from -4 to 4 becomes 0 and is
    // left out.
    for (const auto& [field, label] : propBonuses)
        if (const int bonus = row[field].toInt() / 5)
            appendListed(bonuses, LanguageInfo::text(label) + "+" + std::to_string(bonus), " ");
    // The ASCII bracket matters to CPropIcon::setPropName, which looks for it to break the line
    // before the bonuses.
    return bonuses.empty() ? name : name + "(" + bonuses + ")";
}

bool RecipeEntry::isAvailable() const
{
    return (isIngots() ? playerData("0.userMoney").toNumber() : propsHeld(data["id"])) >= data["num"].toInt();
}

std::string RecipeEntry::text() const
{
    const auto number = data["num"].toText();
    return isIngots() ? number + LanguageInfo::text("userMoney") : GetPropDesc(data["id"], false) + "×" + number;
}

std::vector<EquipmentRecipe> EquipmentRecipe::exchanges(const Value& pubinfo)
{
    std::vector<EquipmentRecipe> recipes;
    // No row is skipped, here or in upgrades, because a recipe's position in the list is the index
    // that the proxy later sends.
    for (const auto& row : pubinfo["exchangeWeaponCfg"].items())
        recipes.push_back({ false, { { row["origin1"] }, { row["origin2"] } }, { { row["get"] } } });
    return recipes;
}

std::vector<EquipmentRecipe> EquipmentRecipe::upgrades(const Value& pubinfo)
{
    std::vector<EquipmentRecipe> recipes;
    for (const auto& row : pubinfo["weaponLevelupCfg"].items())
        recipes.push_back({ true, firstEntries(row["origin"], 3), firstEntries(row["get"], 2) });
    return recipes;
}

bool EquipmentRecipe::isPossible() const { return std::ranges::all_of(inputs, &RecipeEntry::isAvailable); }

std::string EquipmentRecipe::GetExchangeTip() const
{
    // Ingots and props are listed apart because the text has separate places for them, @cost and
    // @origin.
    std::string cost, origin, get;
    for (const auto& input : inputs)
        appendListed(input.isIngots() ? cost : origin, input.text());
    for (const auto& output : outputs)
        appendListed(get, output.text());
    // An upgrade that takes no ingots has a text of its own, chosen by the empty cost.
    const auto* upgradeKey = cost.empty() ? "weaponUpdate_sureTipFree" : "weaponUpdate_sureTip";
    return BaseFun::ReplaceString({ "@cost", "@get", "@origin" }, { cost, get, origin },
        LanguageInfo::text(isUpgrade ? upgradeKey : "weaponExchange_sureTip"));
}

}
