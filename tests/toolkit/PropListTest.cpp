/*
 * Checks how a player's stacks are read into records and how those records are sorted into lists.
 * StructPropData::abstract copies a stack into a record, and Classify::extract then looks each
 * record up in the settings and fills the lists it is given. With its last argument true it also
 * sorts and thins out the records themselves.
 */
#include "GameTest.h"

#include "toolkit/bag/Classify.h"

namespace game {
namespace {

/** Sorts the sample world's props: their settings are those that the game server sends. */
class PropLists : public GameTest {
protected:
    Ref<StructPropData> prop(const std::string& id, int number = 1)
    {
        const auto record = make<StructPropData>();
        StructPropData::abstract(stack(id, number), record);
        // A stack carries no name, so the id stands in for it and shows later which data a record
        // holds.
        record->name = id;
        return record;
    }
    static Value stack(const std::string& id, int number)
    {
        return record({ { "id", id }, { "number", number }, { "pid", "12" } });
    }
    static std::string idsOf(const PropList& list)
    {
        std::string ids;
        // Drops the four letters of "prop", so "prop13" becomes "13"; an id shorter than that
        // would throw.
        for (const auto& entry : list)
            ids += entry->id.substr(4) + ' ';
        return ids;
    }

    const Value conf = readJson(readFile("sandbox/world/props.json"))["tables"]["propsConProp"];
    PropList equipment, consumables, bought;
};

TEST_F(PropLists, readAStackOfThePlayer)
{
    const auto record = prop("prop5", 3);
    record->specialIndex = 4;
    StructPropData::abstract(stack("prop6", 7), record);
    EXPECT_EQ(record->pid, 12);
    EXPECT_EQ(record->id, "prop6");
    EXPECT_EQ(record->number, 7);
    // The stack lacks these two fields, so their old values stay.
    EXPECT_EQ(record->name, "prop5");
    EXPECT_EQ(record->specialIndex, 4);
    StructPropData::abstract({}, record);
    EXPECT_EQ(record->id, "prop6");
}

TEST_F(PropLists, putEachPropWhereItBelongs)
{
    PropList records { prop("prop13"), prop("prop1"), prop("prop20"), prop("prop24", -1), prop("prop16"),
        prop("prop19"), prop("prop2", 0), prop("prop999"), prop("prop28") };
    Classify::extract(conf, records, &equipment, &consumables, &bought);
    EXPECT_EQ(idsOf(equipment), "1 ");
    EXPECT_EQ(idsOf(consumables), "13 16 19 ");
    EXPECT_EQ(idsOf(bought), "24 28 ");
    EXPECT_EQ(records.size(), 9u);

    Classify::extract(conf, records, nullptr, &consumables, nullptr);
    // Without a list for bought props, 24 and 28 join the consumables in their original order. The
    // earlier result is replaced, not added to.
    EXPECT_EQ(idsOf(consumables), "13 24 16 19 28 ");
}

TEST_F(PropLists, beginWithTheHighestCategory)
{
    PropList records { prop("prop13"), prop("prop1001"), prop(""), nullptr, prop("prop3"), prop("prop27"),
        prop("prop999"), prop("prop1"), prop("prop2", 0) };
    const auto first = records.front();
    Classify::extract(conf, records, &equipment, &consumables, &bought, true);
    EXPECT_EQ(idsOf(records), "1 3 13 27 1001 ");
    // Sorting exchanges the contents of the records, not the references: the object that held
    // prop13 is still in front but now holds prop1.
    EXPECT_EQ(records.front(), first);
    EXPECT_EQ(first->name, "prop1");
    EXPECT_EQ(idsOf(consumables), "13 27 1001 ");
}

}
}
