/*
 * Works out what each row's building can make and fits the player's stored choice to it. `arrSort`
 * has to run first, since it lines the entries up with the rows and empties the product lists.
 * `getCellarAlchemyVariety` then fills a row's list and corrects its entry. `step` only moves an
 * index on, possibly past the end, and relies on the next `getCellarAlchemyVariety` to wrap it and
 * to mark the entries for `store`.
 */
#include "ProductChoices.h"

#include "ProductionKind.h"
#include "app/LanguageInfo.h"
#include "module/cellarAlchemy/constInfo/CellarAlchemyNames.h"
#include "module/shell/lookUps.h"
#include "services/Cookie.h"
#include "services/Utilities.h"
#include "words/propBonuses.h"

#include <algorithm>

namespace game {

namespace {

constexpr auto choicesKey = "getCellarAlchemyVariety";
constexpr int varietiesOfAYear = 3;

std::string GetPropAddAttribute(const Value& prop)
{
    std::string words;
    for (const auto& [field, label] : propBonuses)
        if (prop[field].toInt() > 0)
            words += (words.empty() ? "" : "、") + LanguageInfo::text(label);
    return words;
}

/** Splits "三年陈高粱酒" into its year, "三年陈", and its variety with the attribute that it raises, "高粱·攻击". */
std::pair<std::string, std::string> wineLabels(const Value& prop)
{
    const auto aged = LanguageInfo::text("alchemy_chen"), wine = LanguageInfo::text("alchemy_wine");
    // Stays the year label when the name doesn't contain the `aged` text.
    auto year = LanguageInfo::text("alchemy_yearChen");
    auto variety = prop["name"].toText() + "·" + GetPropAddAttribute(prop);
    // Positions and sizes are both in bytes, so cutting after the whole found text never splits a
    // multi-byte character.
    if (const auto place = variety.find(aged); place != variety.npos) {
        year = variety.substr(0, place + aged.size());
        variety.erase(0, year.size());
    }
    if (const auto place = variety.find(wine); place != variety.npos)
        variety.erase(place, wine.size());
    return { year, variety };
}

void offerFirst(std::vector<std::string>& options, const std::string& label)
{
    // A label that is already offered keeps its place.
    if (std::ranges::find(options, label) == options.end())
        options.insert(options.begin(), label);
}

/** Wraps the entry's index around into the range of the options, and returns what the selector shows. */
ProductChoices::Selector settle(const Value& entry, int slot, const std::vector<std::string>& options)
{
    // The options mustn't be empty, because of the modulo. A negative index counts as 0; index 7
    // among 5 options becomes 2.
    const auto index = static_cast<std::size_t>(std::max(entry[slot].toInt(), 0)) % options.size();
    entry.set(slot, index);
    return { options[index] + (options.size() > 1 ? ">>" : ""), options.size() > 1 };
}

}

ProductOptions::ProductOptions(int tab, int level)
    : first { LanguageInfo::text("systemSetClose") }
{
    const auto& names = ProductionKind::ofTab(tab).tables;
    const auto table = pubinfo()[names.confv2];
    const auto byLevel = table[names.products];
    const bool isCellar = tab == ProductionTab::cellar;
    std::vector<Value> ids;
    for (int reached = 1; reached <= level && byLevel.has(reached); ++reached) {
        // Levels go up while columns go down, and each id is put in front. Levels with the wines
        // a, b, c and d, e, f thus give d, e, f, a, b, c: the best level first, its columns in
        // table order. `productIndex` relies on this order.
        for (auto column = table[names.materials].size(); column-- > 0;) {
            const auto id = isCellar ? byLevel[reached][column] : byLevel[reached];
            // For a furnace the inner loop meets the same id in each column, so this check also
            // drops those repeats.
            if (!id || std::ranges::find(ids, id) != ids.end())
                continue;
            ids.insert(ids.begin(), id);
            if (!isCellar) {
                offerFirst(first, propRow(id)["name"].toText());
                continue;
            }
            const auto [year, variety] = wineLabels(propRow(id));
            // Inserting in front keeps the "off" label, with which the list began, at the end.
            offerFirst(first, year);
            offerFirst(varieties, variety);
        }
    }
    products = list(std::move(ids));
}

Value ProductChoices::stored() { return Cookie::getInstance().cookie[choicesKey]; }

int ProductChoices::productIndex(const Value& entry, int tab)
{
    // A furnace is off when `furnaceOff` is 0, whatever pill its entry still names.
    if (tab != ProductionTab::cellar)
        return entry[furnaceOff] == 0 ? -1 : entry[pill].toInt();
    if (entry[year] == -1 || entry[variety] == -1)
        return -1;
    // Year 1 and variety 2 give 1 * 3 + 2 = 5, the last wine of the second year.
    return entry[year].toInt() * varietiesOfAYear + entry[variety].toInt();
}

void ProductChoices::arrSort(int shownTab, const ProductionCities& rows)
{
    const auto known = stored().items();
    tab = shownTab;
    entries = list();
    products = list();
    for (const auto& row : rows) {
        const int city = Value(row->cid).toInt();
        const auto found = std::ranges::find_if(
            known, [&](const Value& entry) { return entry.has(citySlot) && entry[citySlot].toInt() == city; });
        // The -1 values mean that nothing is chosen yet; `settle` later turns them into the first
        // option.
        entries.push(found != known.end() ? *found : list({ -1, -1, -1, -1, city }));
    }
}

ProductChoices::Selectors ProductChoices::getCellarAlchemyVariety(int row, int level)
{
    const ProductOptions options(tab, level);
    products.set(row, options.products);
    // A building that can't make anything leaves the entry as it is, so an earlier choice isn't
    // lost.
    if (!options.products.size())
        return {};

    isChanged = true;
    const auto entry = entries[row];
    const int slot = tab == ProductionTab::cellar ? year : pill, known = slot == year ? yearsKnown : pillsKnown;
    const int count = static_cast<int>(options.first.size());
    if (entry[slot] != -1 && productIndex(row) == -1) // it is off, and stays so
        entry.set(slot, count - 1);
    else if (entry[slot].toInt() > 0) // an upgrade puts its products first; who makes the best goes on with the best
        entry.set(slot, entry[slot].toInt() + count - entry[known].otherwise(count).toInt());
    entry.set(known, count);
    Selectors selectors { .first = settle(entry, slot, options.first), .second = {} };
    selectors.isOff = entry[slot] == options.first.size() - 1;
    // "Off" is also recorded apart from the index, so it can still be recognised after the number
    // of options has changed.
    if (slot == pill)
        entry.set(furnaceOff, selectors.isOff ? 0 : -1);
    else if (selectors.isOff)
        entry.set(variety, -1);
    else
        selectors.second = settle(entry, variety, options.varieties);
    return selectors;
}

void ProductChoices::step(int row, bool isSecond)
{
    const int slot = tab != ProductionTab::cellar ? pill : isSecond ? variety : year;
    const auto entry = entries[row];
    entry.set(slot, entry[slot].toInt() + 1);
    // This test comes after the increment but doesn't depend on the year's index. Unless the "off"
    // mark is lifted below, the next `getCellarAlchemyVariety` would take the row for switched off
    // and set it back to the last option.
    if (productIndex(row) != -1)
        return;
    if (tab == ProductionTab::cellar) // it was off
        entry.set(variety, 0);
    else
        entry.set(furnaceOff, -1);
}

void ProductChoices::store()
{
    // The flag is cleared as it is read, so a second call without new selectors writes nothing.
    if (!std::exchange(isChanged, false))
        return;
    Cookie::getInstance().cookie.set(choicesKey, entries);
    Cookie::getInstance().FlushCookie();
}

}
