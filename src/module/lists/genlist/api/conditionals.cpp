/*
 * Orders the rows of the list by one integer weight each. sortWithSwitchClass() looks up the
 * sort's entry, multiplies its main value by 1000, adds a small tie-breaker by owner and hands the
 * weight to sortByWeight(). It then records the sort in the options and, if they name a key, in
 * the cookie. A new sort needs an entry in sortRowOf().
 */
#include "conditionals.h"

#include "app/LanguageInfo.h"
#include "services/Cookie.h"
#include "words/words.h"

#include <map>

namespace game {

namespace {

/** A row and the list's options, from which the row's sort weight is computed. */
struct Weighed {
    const genDB& row;
    const GenListStyle& opening;

    double field(const char* name) const { return row.genDataObj[name].toInt(); }
    // Gives 0 for a row with hidden figures, so that its place doesn't reveal the value. Called
    // with a constant, it lifts the shown rows above the others.
    double ifShown(double value) const { return row.isShowAllInfo ? value : 0; }
    bool isPlayers() const { return row.isOwnList && isLordsGeneral(row.genDataObj); }

    /** The tie-breaker: the player's generals come first, then those of other masters, then free ones. */
    int obtainFixedPow() const
    {
        // Worth at most 100, while a step of 1 in the main value is worth 1000. An attack of 12
        // with 0 here weighs 12000 and still beats an attack of 11 with 100, which weighs 11100.
        if (isPlayers())
            return 100;
        const int state = row.genDataObj["unem"].toInt();
        return state == Standing::serving ? 80 : state == Standing::free ? 60 : 0;
    }
};

struct SortRow {
    const char* description; // suffix of the key of its tip
    double (*mainValue)(const Weighed&);
    bool countsOwner = true;
};

// A hidden figure is not numeric, and so counts as 0.
template <std::string (genDB::*figure)() const> double wholeOf(const Weighed& it)
{
    return Value((it.row.*figure)()).toInt();
}
template <std::string (genDB::*figure)() const> double decimalOf(const Weighed& it)
{
    // Keeps the fraction, so that combat powers of 12.3 and 12.4 differ: they weigh 12300 and
    // 12400.
    return Value((it.row.*figure)()).toNumber();
}

// Turns the number round: 1 gives 999 and 2 gives 998, but 0 stays 0. In descending order the low
// numbers thus lead and those with 0 follow.
double byDefencePlace(const Weighed& it)
{
    return (it.field("isAtt") ? 1000 - it.field("isAtt") : 0) + it.ifShown(1000);
}

double byLife(const Weighed& it)
{
    // The wounded get 10000 more: 80 of 100 counts as 10080, a full 100 as 100. Hidden figures
    // both read as 0, so they count as equal and get nothing added.
    const double life = wholeOf<&genDB::life>(it);
    return life + (life == wholeOf<&genDB::maxLife>(it) ? 0 : 10000);
}

double byMaster(const Weighed& it)
{
    return it.field("masterID") + (isInService(it.row.genDataObj) ? 1000 : 0) + it.ifShown(100);
}

double bySameCity(const Weighed& it)
{
    const auto& favoured = it.opening.fixCityID;
    // Without the check for an empty `favoured`, a general whose cityID reads as empty text would
    // match.
    const bool isThere = !favoured.empty() && it.row.genDataObj["cityID"].toText() == favoured;
    return (it.isPlayers() ? 1000 : 0) + (isThere ? 1000 : 0) + it.field("cityID");
}

// at() throws for a sort without an entry, such as GenSort::none, which sortWithSwitchClass()
// turns away first.
const SortRow& sortRowOf(GenSort sort)
{
    using enum GenSort;
    static const std::map<GenSort, SortRow> rows {
        { csort_ByStatus, { "Status", [](const Weighed& it) { return it.field("workType") + it.ifShown(1000); } } },
        { csort_ByAttStatus, { nullptr, byDefencePlace } },
        { csort_ByLevel, { "Level", [](const Weighed& it) { return it.ifShown(it.row.levelByExp()); } } },
        { csort_ByCurCombatPower, { "CurCombatPower", decimalOf<&genDB::curCombatPower> } },
        { csort_ByMaxCombatPower, { "MaxCombatPower", decimalOf<&genDB::maxCombatPower> } },
        { csort_ByLoyalty, { "Loyalty", wholeOf<&genDB::loyalty> } },
        { csort_ByLife, { "Life", byLife } },
        { csort_ByAttack, { "Attack", wholeOf<&genDB::attack> } },
        { csort_ByDefense, { "Defense", wholeOf<&genDB::defense> } },
        { csort_BySpeed, { "Speed", wholeOf<&genDB::speed> } },
        { csort_ByMer, { "Mer", wholeOf<&genDB::meritorious> } },
        { csort_ByMaster, { "Master", byMaster, false } },
        { csort_ByCity, { "City", [](const Weighed& it) { return it.field("cityID") + it.ifShown(1000); }, false } },
        { csort_BySameCity, { nullptr, bySameCity, false } },
    };
    return rows.at(sort);
}

}

void sortWithSwitchClass(GenRows& rows, GenSort sort, bool descending, GenListStyle& opening)
{
    if (sort == GenSort::none)
        return;
    const auto& how = sortRowOf(sort);
    sortByWeight(rows, descending, [&](const genDB& row) {
        const Weighed it { row, opening };
        const double weight = how.mainValue(it) * 1000 + (how.countsOwner ? it.obtainFixedPow() : 0);
        const bool isNeverFront = sort == GenSort::csort_ByLevel && isLordsGeneral(row.genDataObj);
        // The clamp keeps the conversion to int defined. Main values beyond two million all end at
        // the same weight.
        return static_cast<int>(std::clamp(weight, -2e9, 2e9)) + (isNeverFront ? frontPow(descending) : 0);
    });
    opening.sort_SortPowClass = sort;
    opening.sort_IsDescending = descending;

    auto& store = Cookie::getInstance();
    if (opening.sort_SaveKey.empty() || !store.cookie)
        return;
    store.cookie.set(opening.sort_SaveKey + "Class", storedNameOf(sort));
    store.cookie.set(opening.sort_SaveKey + "Descending", descending);
    store.FlushCookie();
}

std::string sortDesc(GenSort sort)
{
    const auto* description = sortRowOf(sort).description;
    return description ? LanguageInfo::text(std::string("genList_tip_sortBy") + description) : "";
}

}
