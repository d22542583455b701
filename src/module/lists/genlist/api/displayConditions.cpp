/*
 * Decides which of the listed lord's generals the list shows. displayConditionsOf() turns the
 * options into predicates, each with a flag for whether its option is on; extractDisplayGensData()
 * drops the inactive ones and keeps the records that pass all the rest. checkNoShowGens() then
 * thins out a list of records by what the list was opened for. Many predicates look up cities or
 * table rows in GenListData, which must be filled before.
 */
#include "displayConditions.h"

#include "genDB.h"

#include "module/fightHandle/stateswitch/switchFightHandle.h"
#include "module/gendetails/rules/genRules.h"
#include "words/words.h"

namespace game {

namespace {

// The predicate returns true for a general who may stay, also for the options whose names begin
// with "switch_hide".
struct DisplayCondition {
    bool isActive;
    std::function<bool(const Value& general)> isMeetTheDisplayConditions;
};

bool holdsNumber(const Value& wanted, const Value& number)
{
    return std::ranges::any_of(wanted.itemsInPlace(), [&](const Value& one) { return one.toInt() == number.toInt(); });
}

// Compares as text, because some options hold entries that aren't plain numbers, such as "g12".
bool holdsText(const Value& wanted, const std::string& text)
{
    return std::ranges::any_of(wanted.itemsInPlace(), [&](const Value& one) { return one.toText() == text; });
}

// The entry "-1" stands for all cities of the lord: with "-1" and "35" a general passes if he is
// in one of those or in city 35. A city without a record in the loaded data can match only by its
// own id.
bool standsInOneOf(const Value& cities, const Value& general)
{
    const auto city = GenListData::getInstance().cityOf(general);
    return (city && isLordsCity(city) && holdsText(cities, "-1")) || holdsText(cities, general["cityID"].toText());
}

// An entry is either the code of a group (serving, free or jailed), which counts only in the
// player's own list, or a masterID. A general in none of the groups has code 0 and can match only
// by his master. The masterID "-1" is left out of that second test, since it means the listed lord
// and not another general.
bool followsOneOf(const Value& masters, const Value& general, bool isOwnList)
{
    const int state = general["unem"].toInt();
    const int code = isInService(general) ? GenListStyle::servingGenerals
        : state == Standing::free         ? GenListStyle::freeGenerals
        : state == Standing::jailed       ? GenListStyle::jailedGenerals
                                          : 0;
    const auto master = general["masterID"].toText();
    return (isOwnList && code && holdsText(masters, std::to_string(code)))
        || (master != "-1" && holdsText(masters, master));
}

// A post counts only for a serving general of gtype 0 in a city of ctype 0. Whoever fails one of
// these tests stays in the list even when switch_hideAppoint is on.
bool holdsOwnPost(const Value& general)
{
    const auto& data = GenListData::getInstance();
    return general["gtype"] == 0 && general["unem"] == Standing::serving && data.cityOf(general)["ctype"] == 0
        && !data.postListOf(general).empty();
}

/** One condition for each filter of the list's options. */
std::vector<DisplayCondition> displayConditionsOf(const GenListStyle& item)
{
    using Gen = const Value&;
    // The predicates below copy this local, which is gone by the time they run, but hold `item` by
    // reference. The options must therefore outlive the returned conditions. Note the two forms of
    // id: switch_showTheseGens holds keys such as "g12", switch_hideGensById the bare "12".
    const auto config = [](Gen general) { return GenListData::getInstance().configOf(general); };
    // An empty list switches its filter off; it doesn't mean that no general passes.
    const auto isOn = [](const Value& wanted) { return wanted.size() > 0; };
    const bool isOwnList = item.isOwnList();
    return {
        { item.switch_hideWorking, [](Gen general) { return !isAtWork(general); } },
        { item.switch_hideNoWorking, isAtWork },
        { item.switch_hideCivilian, [=](Gen general) { return !isOfficial(config(general)); } },
        { item.switch_hideMilitaryPost, [=](Gen general) { return isOfficial(config(general)); } },
        { item.switch_hideGirl, [=](Gen general) { return !isWoman(config(general)); } },
        { item.switch_hideBoy, [=](Gen general) { return isWoman(config(general)); } },
        { item.switch_hideHasLieutenant, [](Gen general) { return general["lieutenant"]["liNum"].toInt() == 0; } },
        { true, [&](Gen general) { return general["level"].toInt() >= item.switch_hideGenLowerLevel; } },
        { item.switch_hideMyGenInJail && isOwnList,
            [](Gen general) { return !isLordsGeneral(general) || general["unem"].toInt() != Standing::jailed; } },
        { item.switch_hideAppoint, [](Gen general) { return !holdsOwnPost(general); } },
        { item.switch_hideHiddenOpposition, [](Gen general) { return general["unem"].toInt() != Standing::hidden; } },
        { isOn(item.switch_showTheseGens),
            [&](Gen general) { return holdsText(item.switch_showTheseGens, "g" + general["gid"].toText()); } },
        { isOn(item.switch_showTheseConfGens),
            [&](Gen general) { return holdsNumber(item.switch_showTheseConfGens, general["id"]); } },
        { isOn(item.switch_showByQuality),
            [&, config](Gen general) {
                return holdsNumber(item.switch_showByQuality, BaseFun::GetGenNameColor(config(general)).index);
            } },
        { !item.switch_showByFirstname.empty(),
            [&, config](Gen general) { return config(general)["x"].toText() == item.switch_showByFirstname; } },
        { isOn(item.switch_showGensByChapter),
            [&, config](Gen general) { return holdsNumber(item.switch_showGensByChapter, config(general)["ct"]); } },
        { isOn(item.switch_showCity), [&](Gen general) { return standsInOneOf(item.switch_showCity, general); } },
        { isOn(item.switch_showMaster),
            [&, isOwnList](Gen general) { return followsOneOf(item.switch_showMaster, general, isOwnList); } },
        { isOn(item.switch_hideGensById),
            [&](Gen general) { return !holdsText(item.switch_hideGensById, general["gid"].toText()); } },
        { isOn(item.switch_hideGensByConfId),
            [&](Gen general) { return !holdsText(item.switch_hideGensByConfId, general["id"].toText()); } },
    };
}

}

std::vector<Value> extractDisplayGensData(const GenListStyle& opening)
{
    auto conditions = displayConditionsOf(opening);
    // Needed for the result and not just for speed: the loop below doesn't look at isActive, so a
    // filter left in would apply although its option is off.
    std::erase_if(conditions, [](const DisplayCondition& condition) { return !condition.isActive; });
    std::vector<Value> shown;
    for (const auto& field : GenListData::getInstance().Data_Gens.fields()) {
        const auto isMet = [&](const auto& condition) { return condition.isMeetTheDisplayConditions(field.value); };
        // Entries without a `gid` are skipped before a condition reads them.
        if (field.value.has("gid") && std::ranges::all_of(conditions, isMet))
            shown.push_back(field.value);
    }
    return shown;
}

// The two tests are independent. An attack drops the generals with a styleRes of -1 even if
// nothing is being selected, and a selection for another purpose keeps them but still drops the
// maimed.
void checkNoShowGens(std::vector<Value>& generals, const GenListStyle& opening)
{
    const bool isForAttack = opening.openerCommandName == FightHandleCommandName;
    std::erase_if(generals, [&](const Value& general) {
        return (isForAttack && GenListData::getInstance().configOf(general)["styleRes"].toInt() == -1)
            || (opening.isSelecting() && genRules::IsGenMaimed(general) != 0);
    });
}

}
