/*
 * Derives what the arena's pages show from the server's answers and the player's data, and keeps
 * no state of its own. Both lists pass through entriesOf, which drops whatever is not a record,
 * before they are ordered and renumbered. The team's keys and its power all build on teamSlots.
 */
#include "arenaRules.h"

#include "module/arena/constInfo/ArenaNames.h"
#include "module/shell/lookUps.h"
#include "services/GeneralStats.h"
#include "words/words.h"

namespace game::ArenaRules {

// Changes the entries themselves, although the vector is const. If the first rank is 4, the next
// ones become 5 and 6. A list of one entry or none stays as it is.
void CorrectRank(const std::vector<Value>& entries)
{
    for (std::size_t index = 1; index < entries.size(); ++index)
        entries[index].set("rank", entries.front()["rank"].toNumber() + index);
}

namespace {

std::vector<Value> entriesOf(const Value& answer)
{
    auto entries = answer.items();
    std::erase_if(entries, [](const Value& entry) { return !entry.isRecord(); });
    return entries;
}

double toTenth(double number) { return std::round(number * 10) / 10; }

}

std::vector<Value> opponentsOf(const Value& answer)
{
    auto entries = entriesOf(answer);
    // Renumbering must come before the player is removed, so that the player's place leaves a gap:
    // 4, 5, 7 if the player is third.
    CorrectRank(entries);
    const auto own = std::ranges::find_if(entries, [](const Value& entry) { return entry["id"] == ownUid(); });
    if (own != entries.end())
        entries.erase(own);
    return entries;
}

std::vector<Value> rankListOf(const Value& answer)
{
    auto entries = entriesOf(answer);
    std::ranges::reverse(entries);
    // Cuts after reversing, which keeps the best entries. The smaller size never pads a short
    // list.
    entries.resize(std::min<std::size_t>(entries.size(), ArenaConstInfo::herolistMaxnum));
    CorrectRank(entries);
    return entries;
}

Value teamSlots(const Value& node)
{
    const auto slots = list();
    for (int slot = 0; slot < ArenaConstInfo::teamSize; ++slot) {
        const auto key = node["jjcGens"]["gens"][slot];
        const auto general = key ? node["gens"][key] : Value();
        slots.push(general && isInService(general) ? key : "");
    }
    return slots;
}

Value teamGenerals(const Value& node)
{
    auto keys = teamSlots(node).items();
    std::erase_if(keys, [](const Value& key) { return !key; });
    return list(keys);
}

double GetMyTotalZhanli(const Value& node)
{
    double total = 0;
    for (const auto& key : teamGenerals(node).items()) {
        const auto figures = BaseFun::GetGenEquipData(
            node["gens"][key], tableData("propsConProp"), pubinfo(), nullptr, tableData("generalConProp"));
        // Each general is rounded before adding: three at 10.04 give 30, not 30.1.
        total += toTenth(figures["pgongji"].toNumber() + figures["pfangyu"].toNumber() + figures["psudu"].toNumber());
    }
    return toTenth(total);
}

int secondsLeft(const Value& start, int period)
{
    // With a period of 600, a start 100 seconds ago gives 500, and one 700 seconds ago gives 0. A
    // start in the future gives 600.
    return std::max(0, std::min(Value(period - (serverSeconds() - start.toNumber())).toInt(), period));
}

}
