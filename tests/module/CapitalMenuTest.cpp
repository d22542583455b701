/*
 * Checks a menu of columns by tapping it and reading the orders it posts. The fixture gives the
 * player's data and the limits of the columns, then records the notices of the menu's module;
 * order() presses a column, or a row in its list, and returns the types posted since the last
 * read. A tap on something locked posts no order and leaves the menu open, while an order closes
 * it. So the tests open the menu again after an order, and change the player's data while it is
 * closed.
 */
#include "AlwaysThereTest.h"

#include "module/capitalMenu/constInfo/CapitalMenuNames.h"
#include "support/MenuTaps.h"

namespace game {
namespace {

// The values are the positions that pressColumn gets, counted from 0: yw is 0 and jjc is 5. A new
// column must be entered at its place, or the taps land on its neighbour.
enum Columns { yw, whb, tsj, jqs, fbl, jjc };

/** Two days after the first login, by the calendar of UTC. */
class Capital : public AlwaysThereTest {
protected:
    Capital()
    {
        app.classes.add<CUi>("module.arena.ui.arena"); // the real one would wait for a server
        players()->UpData("7",
            readJson(R"({"0":{"vipLevel":0,"isTwo":0,"analytics":{"firstTime":"2015-03-03 23:59:59"}},
                "4":{"getCityNum":3,"genTotalNum":9}})"),
            "", false);
        giveTables(readJson(R"({"pubinfo":{"capitalMenuLimit_yw":3,"capitalMenuLimit_whb":3,
            "capitalMenuLimit_tsj":4,"capitalMenuLimit_fbl":3,"capitalMenuLimit_jjc":3,"capitalMenuLimit_qyh":10}})"));
        listen(ModuleName::capitalMenu, CapitalMenuEventType::CapitalMenu);
    }

    void open() { caller->StartModule(ModuleName::capitalMenu); }
    static bool isOpen() { return View::getInstance().isShown(ModuleName::capitalMenu); }
    /** The notices that a tap on the column posts, except those that close the menu. */
    std::string order(int column, int row = -1, int rows = 0)
    {
        // bodies() empties the record, so the next call starts afresh. The types are joined
        // without a separator: a tap that posted two orders would not equal the single name a test
        // expects.
        taps.pressColumn(column, row, rows);
        std::string all;
        for (const auto& body : bodies())
            if (body["type"] != CapitalMenuEventType::capitalClose)
                all += body["type"].toText();
        return all;
    }
    void set(const char* path, const Value& value) { players()->UpData("7", value, path); }

    MenuTaps taps { finger };
};

TEST_F(Capital, unlocksItsColumnsAsThePlayerGrows)
{
    struct Case {
        int column;
        const char* path;
        Value tooLittle;
        Value enough;
        const char* order;
    };
    // Days are counted by date, not by hours. On 5 March a first login at 2015-03-03 00:00:00 is 2
    // days ago and misses the limit of 3, while one second earlier is 3 days ago and meets it. The
    // first row unlocks yw by vipLevel alone, so vipLevel returns to 0 before each row.
    for (const auto& [column, path, tooLittle, enough, expected] : {
             Case { yw, "0.vipLevel", 0, 1, "capital_Yw" },
             Case { yw, "0.analytics.firstTime", "2015-03-03 00:00:00", "2015-03-02 23:59:59", "capital_Yw" },
             Case { whb, "0.analytics.firstTime", "", "2015-03-02 23:59:59", "capital_Whb" },
             Case { tsj, "4.getCityNum", 3, 4, "capital_Tsj" },
         }) {
        set("0.vipLevel", 0);
        set(path, tooLittle);
        open();
        eyes.save("capital-locked");
        EXPECT_EQ(order(column), "") << path;
        EXPECT_TRUE(isOpen());
        finger.tap({ 480, 20 }); // beside the panel
        EXPECT_FALSE(isOpen());
        set(path, enough);
        open();
        EXPECT_EQ(order(column), expected);
        EXPECT_FALSE(isOpen());
        set("0.analytics.firstTime", "2015-03-03 00:00:00");
    }
}

TEST_F(Capital, opensTheListOfAColumn)
{
    open();
    EXPECT_EQ(order(fbl), "");
    EXPECT_EQ(order(fbl), ""); // stays open
    // This tap orders nothing either, but after it the list of fbl is closed again, so the next
    // tap on a row of fbl finds no row there.
    EXPECT_EQ(order(jjc), "");
    EXPECT_EQ(order(fbl, 4, 6), "") << "a row of a closed list";
    EXPECT_EQ(order(fbl, 4, 6), "") << "a double tap only opens the list";
    app.step(300);
    EXPECT_EQ(order(fbl, 4, 6), "captal_Fbl_askGod");
    EXPECT_FALSE(isOpen());
    open();
    EXPECT_EQ(order(fbl, 4, 6), "") << "opened again with an open list";
}

TEST_F(Capital, explainsWhatIsLockedInAList)
{
    struct Case {
        int column;
        int row;
        int rows;
        const char* path;
        Value enough;
        const char* reason;
        const char* order;
    };
    // Each row starts just below its condition: 9 generals where 10 are needed, or a first login 2
    // days ago where 7 are. From 26 February to 5 March 2015 is exactly 7 days by date, as that
    // February has 28.
    for (const auto& [column, row, rows, path, enough, reason, expected] : {
             Case { jqs, 1, 3, "0.isTwo", 1, "第二章", "capital_jqs_combine" },
             Case { fbl, 3, 6, "0.analytics.firstTime", "2015-02-26 12:00:00", "7天", "capital_Fbl_necromancy" },
             Case { fbl, 5, 6, "4.genTotalNum", 10, "10名武将", "capital_Qyh" },
         }) {
        open();
        order(column);
        EXPECT_EQ(order(column, row, rows), "");
        EXPECT_TRUE(isOpen());
        app.step(100);
        eyes.save(std::string("capital-") + expected);
        EXPECT_TRUE(View::getInstance().isShown(ModuleName::msgbox));
        EXPECT_TRUE(eyes.see(reason)) << reason;
        ASSERT_TRUE(eyes.tap("确定"));
        finger.tap({ 480, 20 });
        set(path, enough);
        open();
        // The menu forgets its open list when it closes, so the column has to be pressed again
        // before its row can be.
        order(column);
        EXPECT_EQ(order(column, row, rows), expected);
        app.step(1000); // until the screen that has opened has its data
        if (eyes.see("确定")) // it has nobody to show
            eyes.tap("确定");
    }
}

TEST_F(Capital, closesAtATapBesideItsColumns)
{
    // The first entry names its types, and the bare braces after it take theirs from there. The
    // third point leaves the menu open, so the last round opens a menu that is already shown.
    for (const auto& [place, closes] : { std::pair(Point { 480, 520 }, true), { { 15, 300 }, true },
             { { 180, 300 }, false }, { { 250, 300 }, false } }) { // between two columns, and on a locked one
        open();
        finger.tap(place);
        EXPECT_EQ(isOpen(), !closes) << place.x;
    }
}

TEST_F(Capital, closesAfterAnyOrder)
{
    // The notices are sent without a tap: a record that has no type leaves the menu open, but a
    // type that it doesn't know still closes it.
    open();
    caller->SetNotice(ModuleName::capitalMenu, CapitalMenuEventType::CapitalMenu, record());
    EXPECT_TRUE(isOpen());
    caller->SetNotice(ModuleName::capitalMenu, CapitalMenuEventType::CapitalMenu, record({ { "type", "unknown" } }));
    EXPECT_FALSE(isOpen());
}

}
}
