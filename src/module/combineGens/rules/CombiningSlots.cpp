/*
 * Builds the slots from the player's records and decides which generals the list may offer for
 * each slot. A slot is filled only from complete data, so the screen can read its fields without
 * further checks. The filters depend on the slot's role, the quality and the general already
 * chosen for the other slot of the pair.
 */
#include "CombiningSlots.h"

#include "app/LanguageInfo.h"
#include "module/combineGens/filter/GensFilter.h"
#include "module/shell/lookUps.h"
#include "services/GeneralStats.h"

namespace game {

CombiningSlots::Slot CombiningSlots::returnGenInfo(const std::string& key, const Value& general)
{
    const auto row = generalRow(general["id"]);
    const auto isGiven = [&](const char* field) { return row.has(field); };
    if (!general.has("id") || !general.has("level")
        || !std::ranges::all_of(std::array { "x", "m", "headPic", "gtype", "attribute" }, isGiven))
        return {};
    Slot slot { key, general, row };
    const auto most
        = BaseFun::GetLigenData(general, tableData("generalConProp"), pubinfo()["genAddAssistantPer"].toNumber());
    const auto present = BaseFun::GetGenEquipData(general, tableData("propsConProp"), pubinfo());
    int place = 0;
    // The last element first gathers the sum and is then divided by the three figures: 30, 60 and
    // 90 give 180, then 60.
    for (const std::string figure : { "gongji", "fangyu", "sudu" }) {
        slot.figures.back() += slot.figures[place] = present[figure].toNumber();
        slot.mostFigures.back() += slot.mostFigures[place] = most["max" + figure].toNumber();
        ++place;
    }
    slot.figures.back() /= place;
    slot.mostFigures.back() /= place;
    return slot;
}

Value CombiningSlots::listFilters(int slot, int quality) const
{
    // Flipping the lowest bit finds the other slot of the pair: 0 and 1 belong together, as do 2
    // and 3.
    const auto &chosen = genInfoArr[slot], &other = genInfoArr[slot ^ 1];
    const auto filters = record({ { "switch_showByQuality", list({ slot < firstVictim ? quality : quality - 1 }) } }),
               hidden = list();
    // Only this pair is hidden: the other pair has another quality and can't appear in the list.
    // The filter takes ids without the key's first character.
    for (const auto* taken : { &chosen, &other })
        if (*taken)
            hidden.push(taken->gID.substr(1));
    if (hidden.size() > 0)
        filters.set("switch_hideGensById", hidden);
    if (slot >= firstVictim)
        return filters;

    // Qualities 0 and 1 pair by surname, 2 to 4 by table row.
    const bool isBySurname = quality < 2;
    const GensFilter partners { playerData(Collection::generals), tableData("generalConProp") };
    filters.set("switch_showTheseGens",
        partners.filter(quality, isBySurname ? GensFilter::SAME_FISRTNAME : GensFilter::SAME_CONID));
    if (other) {
        if (isBySurname)
            filters.set("switch_showByFirstname", other.row["x"]);
        else
            filters.set("switch_showTheseConfGens", list({ other.general["id"].toText() }));
        filters.set("control_noSelectGensTip",
            LanguageInfo::text(isBySurname ? "combineGens_nosamexing" : "combineGens_nosameid"));
    }
    if (quality == MAX_INDEX)
        filters.set("switch_hideGensByConfId", list({ "602", "603" }));
    return filters;
}

}
