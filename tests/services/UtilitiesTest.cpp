/*
 * Checks the small helpers for dates, texts, lists, character sets, points and time. The fixture's
 * app supplies the clock, so the current time and the time passed are known exactly.
 */
#include "services/Utilities.h"

#include "runtime/core/App.h"
#include "runtime/data/Json.h"

#include <gtest/gtest.h>

using namespace game;

namespace {

class Utilities : public testing::Test {
protected:
    App app { 1 };
};

TEST_F(Utilities, readDatesOfTheServer)
{
    const auto date = Date::fromUtc({ 2014, 3, 5, 7, 8, 9 });
    EXPECT_EQ(BaseFun::CreateDate("2014-03-05 07:08:09"), date);
    // Only with true as second argument is a date without a time accepted; the same form without
    // it gives nothing, as does a part that is no number.
    EXPECT_EQ(BaseFun::CreateDate("2014/03/05", true), Date::fromUtc({ 2014, 3, 5 }));
    EXPECT_EQ(BaseFun::CreateDate(""), app.clock.date());
    EXPECT_FALSE(BaseFun::CreateDate("2014-03-05"));
    EXPECT_FALSE(BaseFun::CreateDate("2014-xx-05 07:08:09"));
}

TEST_F(Utilities, writeDates)
{
    // In POSIX notation the sign is reversed: -8 is eight hours ahead of UTC, so 07:08 becomes
    // 15:08 unless UTC is asked for.
    setTimeZone("CST-8");
    const auto time = Date::fromUtc({ 2014, 3, 5, 7, 8, 9 }).time;
    EXPECT_EQ(BaseFun::GetDatebyFormat(time, "y-m-d h:i:s", true), "2014-03-05 07:08:09");
    EXPECT_EQ(BaseFun::GetDatebyFormat(time), "2014-03-05 15:08:09");
    EXPECT_EQ(BaseFun::GetDatebyFormat(time, "d.m."), "05.03.");
    EXPECT_EQ(BaseFun::AddZeroStr(7), "07");
    EXPECT_EQ(BaseFun::AddZeroStr(12), "12");
}

TEST_F(Utilities, fillPlaceholders)
{
    EXPECT_EQ(BaseFun::ReplaceString({ "@cost", "@name@" }, { 12, "短" }, "@name@: @cost, @cost"), "短: 12, 12");
    // Placeholders are plain text and not patterns: the dot doesn't match the "c" of "acb".
    EXPECT_EQ(BaseFun::ReplaceString({ "(", "a.b" }, { "", "x" }, "((a.b acb"), "x acb");
    // The pairs are applied in turn: "abc" becomes "bbc", then "ccc". The third has no value and
    // changes nothing.
    EXPECT_EQ(BaseFun::ReplaceString({ "a", "b", "c" }, { "b", "c" }, "abc"), "ccc");
    // Inserted text isn't searched again for the same placeholder, which would never end here.
    EXPECT_EQ(BaseFun::ReplaceString({ "a" }, { "aa" }, "a"), "aa");
}

// The first of equal values stays, in its place. The number 1 and the text "1" are different, and
// the given list keeps its nine values.
TEST_F(Utilities, dropWhatComesTwice)
{
    const auto given
        = readJson(R"(["a","b","a",1,"1",null,1,"a text of more than 15 letters","a text of more than 15 letters"])");
    EXPECT_EQ(writeJson(BaseFun::RemovedDuplicates(given)), R"(["a","b",1,"1",null,"a text of more than 15 letters"])");
    EXPECT_EQ(given.size(), 9u);
    EXPECT_EQ(BaseFun::RemovedDuplicates({}).kind(), Value::Kind::null);
}

TEST_F(Utilities, convertTexts)
{
    const auto bytes = BaseFun::ChangeStrToByteArray("长城", "gb2312");
    EXPECT_EQ(bytes->bytes, "\xB3\xA4\xB3\xC7");
    // Each character has two bytes here. Reading moves on in the array, so the third call finds
    // nothing left.
    EXPECT_EQ(BaseFun::ChangeByteArrayToStr(bytes, 2, "gb2312"), "长");
    EXPECT_EQ(BaseFun::ChangeByteArrayToStr(bytes, 2, "gb2312"), "城");
    EXPECT_FALSE(BaseFun::ChangeByteArrayToStr(bytes, 2, "gb2312"));
    EXPECT_FALSE(BaseFun::ChangeStrToByteArray(""));
    EXPECT_FALSE(BaseFun::ChangeStrToByteArray("长", "no such set"));
}

TEST_F(Utilities, measurePointsAndTime)
{
    EXPECT_EQ(BaseFun::GetMidPos(Point { 0, 0 }, Point { 4, 6 }), (Point { 2, 3 }));
    // A missing point leaves the other one as the middle, while the distance to it is 0.
    EXPECT_EQ(BaseFun::GetMidPos({}, Point { 4, 6 }), (Point { 4, 6 }));
    EXPECT_FALSE(BaseFun::GetMidPos({}, {}));
    EXPECT_EQ(BaseFun::GetPosDistance(Point { 0, 0 }, Point { 3, 4 }), 5);
    EXPECT_EQ(BaseFun::GetPosDistance({}, Point { 3, 4 }), 0);

    // Each call counts from the one before, 50 and then 20; with true it gives the whole 70.
    app.step(50);
    EXPECT_EQ(BaseFun::CountTime(), 50);
    app.step(20);
    EXPECT_EQ(BaseFun::CountTime(), 20);
    EXPECT_EQ(BaseFun::CountTime(true), 70);
}

}
