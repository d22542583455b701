/*
 * Tests the helpers for records, texts, bytes and filters by calling them directly and comparing
 * the results. Many cases sit on the border where a result changes, such as 59.9 and 60 seconds.
 * Times are taken from the test's own clock, so that they come out the same on any day.
 */
#include "GameTest.h"

#include "runtime/display/ColorMatrixFilter.h"
#include "runtime/display/GlowFilter.h"
#include "runtime/display/Picture.h"
#include "toolkit/ObjectUtils.h"
#include "toolkit/StringUtils.h"

namespace game {
namespace {

using KitUtilities = GameTest;

// Puts the ranked records on one line, as name and rank, so that order, rank and number are
// compared together.
std::string ranking(const Value& items, bool descending, int count)
{
    std::string text;
    for (const auto& item : ObjectUtils::sortByName(items, "value", descending, count).items())
        text += item["name"].toText() + item["rank"].toText() + " ";
    return text;
}

TEST_F(KitUtilities, rankRecords)
{
    const auto members = readJson(R"([{"name":"a","value":5},{"name":"b","value":9},{"name":"c","value":9},
        {"name":"d","value":1}])");
    // A count of 0 means no limit, and one beyond the end does no harm. Equal values keep their
    // order in the list, b before c, in both directions, and still get ranks of their own.
    EXPECT_EQ(ranking(members, true, 0), "b1 c2 a3 d4 ");
    EXPECT_EQ(ranking(members, false, 9), "d1 a2 b3 c4 ");
    EXPECT_EQ(ranking(members, true, 2), "b1 c2 ");
    // The ranking works on copies: the list given keeps its order and gains no field.
    EXPECT_EQ(members[0]["name"], "a");
    EXPECT_FALSE(members[0]["isSort"]);
    // Texts made of digits are compared as texts, so "9" comes before "10" when descending.
    EXPECT_EQ(ranking(readJson(R"([{"name":"a","value":"10"},{"name":"b","value":"9"}])"), true, 0), "b1 a2 ");
    EXPECT_EQ(ranking(list(), true, 3), "");
}

TEST_F(KitUtilities, tellTimesAndNumbersInWords)
{
    const double now = app.clock.date().time;
    // Ages are given in seconds and cut down to whole units: 5400 is one and a half hours and
    // reads as one. A time in the future counts as just now.
    const std::pair<double, const char*> ages[] = { { -5, "刚刚" }, { 59.9, "刚刚" }, { 60, "1分钟前" },
        { 3599, "59分钟前" }, { 5400, "1小时前" }, { 3 * 86400, "3天前" } };
    for (const auto& [seconds, text] : ages)
        EXPECT_EQ(StringUtils::strToDate(now - seconds * 1000), text);
    EXPECT_EQ(StringUtils::timeToDate(now + 5000), "2015/3/5 14:0:5");

    const std::pair<int, const char*> numbers[]
        = { { 0, "零" }, { 9, "九" }, { 10, "十" }, { 11, "十一" }, { 20, "二十" }, { 99, "九十九" }, { 100, "100" } };
    for (const auto& [number, text] : numbers)
        EXPECT_EQ(StringUtils::numToBig(number), text);
}

TEST_F(KitUtilities, fillDefaultsFromAText)
{
    const auto defaults = list({ 1, false, "x" });
    // Without a converter "7" stays a text although the default is a number, but "true" becomes a
    // boolean. Missing parts keep their defaults; parts beyond the defaults are dropped.
    EXPECT_EQ(writeJson(StringUtils::fillArray(defaults, "7,true")), R"(["7",true,"x"])");
    EXPECT_EQ(writeJson(StringUtils::fillArray(defaults, "7,8,9,10", [](const auto& part) { return std::stoi(part); })),
        "[7,8,9]");
    EXPECT_EQ(writeJson(StringUtils::fillArray(defaults, "")), R"([1,false,"x"])");
    EXPECT_EQ(StringUtils::rectToString(Rectangle { 1, 2.5, 30, 4 }), "1,2.5,30,4");
}

TEST_F(KitUtilities, readOnlyMarkedObjects)
{
    const auto bytes = ObjectUtils::writeAMF(record({ { "id", 7 } }));
    bytes->position = 0;
    EXPECT_EQ(ObjectUtils::readAMF(bytes)["id"], 7);
    // Read from the second byte, the mark is wrong: the result is absent, and that one byte has
    // been consumed.
    bytes->position = 1;
    EXPECT_TRUE(ObjectUtils::readAMF(bytes).isAbsent());
    EXPECT_EQ(bytes->position, 2u);
    EXPECT_TRUE(ObjectUtils::readAMF({}).isAbsent());
}

TEST_F(KitUtilities, changeOnlyFiltersOfColour)
{
    const auto bitmap = ObjectUtils::createBitmap(40, 30, 0xFF0000);
    const Ref<Filter> glow = make<GlowFilter>(0, 3, 1);
    ObjectUtils::addFilter(*bitmap, glow);
    ObjectUtils::gray(*bitmap);
    // The filter for the mouse takes the place of the gray one, and turning gray off removes it in
    // turn. The glow isn't a filter of colour and stays throughout.
    ObjectUtils::mouseFilter(*bitmap, true);
    EXPECT_EQ(bitmap->filters, (Filters { glow, ObjectUtils::btnMouseOverFilter() }));
    ObjectUtils::gray(*bitmap, false);
    EXPECT_EQ(bitmap->filters, (Filters { glow }));
    EXPECT_EQ(bitmap->width(), 40);
    EXPECT_EQ(bitmap->picture->pixel(0, 0), 0xFFFF0000);
}

}
}
