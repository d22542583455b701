/*
 * Combines the fixed table "collect_list" with the player's own record of a set. ofSize() pairs a
 * table key with its row, and the other methods use that key to read the level afresh on each
 * call, so a stored GeneralSet stays current when the player's data changes.
 */
#include "GeneralSet.h"

#include "app/LanguageInfo.h"
#include "module/shell/lookUps.h"
#include "words/words.h"

namespace game {

std::vector<GeneralSet> GeneralSet::ofSize(int size)
{
    const auto table = tableData("collect_list");
    std::vector<GeneralSet> sets;
    for (int index = 0; index < table["len"].toInt(); ++index) {
        const auto key = "d" + std::to_string(index);
        if (const auto row = table["data"][key]; row["num"].toInt() == size)
            sets.push_back({ key, row });
    }
    return sets;
}

Value GeneralSet::progress() const { return playerData(Root::profile)["heroCollect"][gSerial]; }

std::string GeneralSet::displayName() const
{
    return row["name"].toText() + (progress()["isOpen"].toInt() ? "(LV" + std::to_string(level()) + ")" : "");
}

std::string GeneralSet::awardText() const
{
    // The level is the index of the next reward: entry 0 of "uplvLife" belongs to opening the set,
    // entry 2 to the step up from level 2. Only the opening also gives props, and the highest
    // level has no next step.
    if (isHighest())
        return "";
    if (level() >= 1)
        return LanguageInfo::text("herocollect_str8", { { "[param0]", row["uplvLife"][level()].toText() } });
    std::string awards;
    for (const auto& [place, id] : row["award0"].fields())
        if (const auto prop = propRow(id))
            awards += (awards.empty() ? "" : "、") + prop["name"].toText() + '(' + row["anum0"][place].toText() + ')';
    return LanguageInfo::text("herocollect_str7", { { "[param0]", row["uplvLife"][0].toText() } }) + awards;
}

std::vector<std::string> GeneralSet::needLines() const
{
    std::vector<std::string> lines;
    for (const auto& place : isHighest() ? std::vector<Value>() : row["pid"].items()) {
        // "pid" holds places in the table's shared "prop" list, not the ids of props.
        const auto id = tableData("collect_list")["prop"][place];
        // Levels 0 and 1 both read entry 0 of "needNum", and level 3 reads entry 2. The number is
        // the same for all props of a step.
        if (const auto prop = propRow(id))
            lines.push_back(prop["name"].toText() + ' ' + row["needNum"][std::max(level(), 1) - 1].toText() + '/'
                + std::to_string(propsHeld(id)));
    }
    return lines;
}

std::string GeneralSet::costCaption() const
{
    const double cost = row["dbCostArr1"][level()].toInt();
    return LanguageInfo::text(
        cost < 0 ? "herocollect_str12" : "herocollect_str13", { { "[param0]", Cost::amount(cost) } });
}

bool isGenExist(const Value& id)
{
    const auto wanted = id.toText();
    for (const auto& [key, general] : playerData(Collection::generals).fields()) {
        if (!isInService(general))
            continue;
        if (general["id"].toText() == wanted)
            return true;
        // Companions count only if their general is in service. With "liNum" 2 the keys are
        // "li0id" and "li1id".
        for (const auto* group : { "lieutenant", "piangiang", "wife", "smallwife" })
            for (int slot = 0; slot < general[group]["liNum"].toInt(); ++slot)
                if (general[group]["li" + std::to_string(slot) + "id"].toText() == wanted)
                    return true;
    }
    return false;
}

}
