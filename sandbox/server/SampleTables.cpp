/*
 * Turns brief sample data into full table rows for generals, cities and props. `completeTables`
 * derives a general's row from the id and the name by plain arithmetic, and fills a prop's gaps
 * from a usual row. Nothing here is random, so the same sample gives the same figures at each
 * start. The sample must have been read before.
 */
#include "Sample.h"

#include "runtime/data/Json.h"
#include "runtime/data/Unicode.h"

namespace sandbox {

namespace {

/** The index of the list that contains the id; 0 if none does. */
int groupOf(const Value& groups, int id)
{
    for (const auto& [place, ids] : groups.fields())
        if (holds(ids, id))
            return place.toInt();
    return 0;
}

Value generalRow(const Value& sample, int id, const std::string& name)
{
    const auto letters = toLetters(name);
    const std::size_t family = holds(sample["longFamilyNames"], toText(letters.substr(0, 2))) ? 2 : 1;
    const auto courtesy = sample["courtesyNames"][std::to_string(id)].otherwise("").toText();
    const int quality = groupOf(sample["qualities"], id), isCivil = holds(sample["civilGenerals"], id);
    // For id 10 and quality 2 this is 660 + 600 + 50 = 1310. A general who isn't civil then gets
    // attack 1310 * 38 / 500 * 5 = 495 and defense 430, and speed takes the remaining 385.
    // Dividing by 500 before multiplying by 5 keeps the figures multiples of 5.
    const int sum = 660 + 300 * quality + id * 37 % 40 * 5;
    const int attack = sum * (isCivil ? 28 : 38) / 500 * 5, defense = sum * (30 + id % 7) / 500 * 5;
    const int figure = 8 + groupOf(sample["generalsOfFigures"], id); // the styles of art/makers/fighters.cpp
    const auto praise = sample["praises"][isCivil][quality].toText();
    return record(
        { { "x", toText(letters.substr(0, family)) }, { "m", toText(letters.substr(family)) }, { "z", courtesy },
            { "intro", praise }, { "gtype", std::to_string(isCivil) }, { "attribute", std::to_string(id % 5) },
            { "headPic", id }, { "xb", id % 4 == 3 ? 1 : 0 }, { "ct", groupOf(sample["generalsOfChapters"], id) },
            { "loyalty", 70 + id * 7 % 26 }, { "styleRes", holds(sample["peacefulGenerals"], id) ? -1 : figure },
            { "maxatk", attack }, { "maxdfs", defense }, { "maxspd", sum - attack - defense } });
}

void completeProp(const Value& key, const Value& row, const Value& usual)
{
    constexpr const char* currencies[] { "铜钱", "元宝", "元" };
    // This comes first, because the name, price and currency below are read from the completed
    // row.
    fillUp(row, usual);
    const auto brief = row["miniIntr"].otherwise(row["name"]);
    fillUp(row,
        record({ { "id", numberOf(key) }, { "miniIntr", brief }, { "maxIntr", brief },
            { "priceStr", row["price"].toText() + currencies[std::clamp(row["canUseWhatMoney"].toInt(), 0, 2)] } }));
}

}

void completeTables(World& world)
{
    const auto generals = record(), cities = record();
    for (const auto& [id, name] : world.sample["generalNames"].fields())
        generals.set(keyOf("g", id), generalRow(world.sample, id.toInt(), name.toText()));
    // The table's own rows are merged into the generated ones, while for cities the sample is
    // merged into the table.
    merge(generals, world.tables["generalConProp"]);
    world.tables.set("generalConProp", generals);

    for (const auto& [id, place] : world.sample["cityPlaces"].fields())
        cities.set(keyOf("city", id), place);
    merge(world.tables["cityConProp"], cities);

    for (const auto& [key, row] : world.tables["propsConProp"].fields())
        completeProp(key, row, world.sample["usualProp"]);
}

}
