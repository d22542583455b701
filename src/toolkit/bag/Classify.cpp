/*
 * Looks up each record's row in the settings and puts the record into the first list that accepts
 * it, trying real money, then consumables, then equipment. The lists share the records with the
 * source and don't copy them. Entries of a list behind the last one written stay as they were.
 * Sorting is optional and changes the source list itself.
 */
#include "Classify.h"

#include "words/codes.h"

namespace game::Classify {

namespace {

bool isConsumable(int useMode)
{
    return useMode == UseMode::byCount || useMode == UseMode::spent || useMode == UseMode::onGeneral;
}

bool isShown(const Value& propConf, const StructPropData& record)
{
    // Only a number of 0 or a missing row hides a record; -1, for props that the player doesn't
    // own, is shown.
    return record.number != 0 && propConf[record.id].isRecord();
}

void sortByCategory(const Value& propConf, PropList& records)
{
    for (const auto& record : records) {
        const auto row = propConf[record->id];
        // A higher category comes first, and within it the lower id: category 2 gives 2985 for id
        // 15 and 2984 for id 16. Categories stay apart as long as their ids differ by less than
        // 1000. The product is taken in long long, so it can't overflow before the cast.
        record->cnum = static_cast<int>(row["cNum"].toInt() * 1000LL + 1000 - row["id"].toInt());
    }
    // The records stay where they are and only their contents move, as others may refer to them by index.
    for (std::size_t place = 0; place < records.size(); ++place)
        for (std::size_t other = place + 1; other < records.size(); ++other)
            if (records[other]->cnum > records[place]->cnum)
                records[place]->exchange(*records[other]);
}

/** Writes over what a list holds. */
class Writer {
public:
    explicit Writer(PropList* list)
        : list(list)
    {
    }

    // False without a list. extract tests this before each put, which would otherwise follow a
    // null pointer.
    explicit operator bool() const { return list; }
    void put(const Ref<StructPropData>& record)
    {
        // count is at most the size of the list, so a record either replaces an old entry or is
        // appended right behind the last one.
        if (count == list->size())
            list->push_back(record);
        else
            (*list)[count] = record;
        ++count;
    }

private:
    PropList* list;
    std::size_t count = 0;
};

}

void extract(const Value& propConf, PropList& records, PropList* equipment, PropList* consumables,
    PropList* boughtWithMoney, bool sortFirst)
{
    if (sortFirst) {
        std::erase_if(records, [&](const auto& record) { return !record || !isShown(propConf, *record); });
        sortByCategory(propConf, records);
    }
    Writer equipped(equipment), consumed(consumables), bought(boughtWithMoney);
    for (const auto& record : records) {
        // Without `sortFirst` nothing has been filtered yet, so null and hidden records are
        // skipped here and stay in the source list.
        if (!record || !isShown(propConf, *record))
            continue;
        const auto row = propConf[record->id];
        const int useMode = row["useMode"].toInt();
        if (bought && row["canUseWhatMoney"].toInt() == Currency::realMoney)
            bought.put(record);
        else if (consumed && isConsumable(useMode))
            consumed.put(record);
        else if (equipped && useMode == UseMode::worn)
            equipped.put(record);
    }
}

}
