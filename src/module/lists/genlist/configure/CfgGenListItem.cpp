/*
 * Describes the grid and the header of the list from one table, so that widths, labels and sorts
 * stay together. `columns()` and `titles()` each walk their own order of indexes and look each
 * index up in that table. The grid starts with the head column, which has no title, so a column's
 * position is one higher than its title's: `mer` is column 4 but title 3.
 */
#include "CfgGenListItem.h"

#include "app/LanguageInfo.h"

#include <map>

namespace game::CfgGenListItem {

namespace {

struct ColumnRow {
    std::string name; // suffix of its title's key
    std::string dbIndex; // the label for `genDB::text`
    double widthRatio;
    GenSort sort;
    // 0 means that the title takes `widthRatio`.
    double titleRatio = 0; // for a title that is wider than its cells
    std::optional<int> labelOffX = {};

    std::string title() const { return name.empty() ? "" : LanguageInfo::text("genList_DG_fieldName_" + name); }
};

const ColumnRow& title_Arr_config(int index)
{
    using enum GenSort;
    // The title of `genName` is as wide as the head and name columns together: 0.0917 + 0.1166 =
    // 0.2083.
    static const std::map<int, ColumnRow> rows {
        { headSp, { "", "", 0.0917, none } },
        { genName, { "gens", "genName", 0.1166, csort_ByLevel, 0.2083, 120 } },
        { master, { "master", "master", 0.1041, csort_ByMaster } },
        { cityName, { "citys", "cityName", 0.0781, csort_ByCity } },
        { mer, { "mer", "meritorious", 0.0697, csort_ByMer } },
        { life, { "life", "life", 0.0697, csort_ByLife } },
        { loyalty, { "loyalty", "loyalty", 0.0598, csort_ByLoyalty } },
        { status, { "status", "", 0.1203, csort_ByStatus } },
        { attackMix, { "attack", "attackMix", 0.0989, csort_ByAttack } },
        { defenseMix, { "defense", "defenseMix", 0.0989, csort_ByDefense } },
        { speedMix, { "speed", "speedMix", 0.0989, csort_BySpeed } },
        { curCombatPower, { "curCombatPower", "curCombatPower", 0.145, csort_ByCurCombatPower } },
        { maxCombatPower, { "maxCombatPower", "maxCombatPower", 0.145, csort_ByMaxCombatPower } },
    };
    // Throws for an index that has no row, so a newly shown column needs one.
    return rows.at(index);
}

int placeWhere(const auto& indexes, auto isWanted)
{
    const auto found = std::ranges::find_if(indexes, isWanted);
    return found == indexes.end() ? -1 : static_cast<int>(found - indexes.begin());
}

}

int getClumnByIndexVal(int index)
{
    return placeWhere(column_Arr_defaultBySort, [&](int shown) { return shown == index; });
}

GenSort sortOf(int index) { return title_Arr_config(index).sort; }

int titleOf(GenSort sort)
{
    // Takes the first match. `none` gives -1, since the head column is not among the titles.
    return placeWhere(title_Arr_defaultBySort, [&](int index) { return sortOf(index) == sort; });
}

std::vector<DGColumn> columns()
{
    std::vector<DGColumn> all;
    for (const int index : column_Arr_defaultBySort) {
        const auto& row = title_Arr_config(index);
        all.push_back({ row.title(), index, row.dbIndex, row.widthRatio });
    }
    return all;
}

std::vector<HeaderRender::Title> titles()
{
    std::vector<HeaderRender::Title> all;
    for (const int index : title_Arr_defaultBySort) {
        const auto& row = title_Arr_config(index);
        all.push_back({ row.title(), index, row.titleRatio ? row.titleRatio : row.widthRatio, row.labelOffX });
    }
    return all;
}

}
