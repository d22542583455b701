/*
 * Pins down arithmetic on packed ARGB colors and the reading, subtracting and wording of dates, by
 * exact values at the borders. Date texts are local while the expected dates are UTC, so that test
 * sets the time zone before it parses.
 */
#include "services/CalculateColor.h"
#include "services/CalculationDate.h"

#include <gtest/gtest.h>

using namespace game;

namespace {

TEST(CalculateColor, mixesColors)
{
    using namespace CalculateColor;
    // Three results in one number: 0x12 is 18, 0x34 is 52 and 0x78 is 120.
    EXPECT_EQ(getAlpla(0x12345678) * 1000000 + getRedColor(0x12345678) * 10000 + getBlueColor(0x12345678), 18520120u);
    EXPECT_EQ(changeColorBySteps(0xFFFFFFFF, 0xFFFF0000, 0, { ChannelG, ChannelB }, 15), 0xFFFFFFFF);
    EXPECT_EQ(changeColorBySteps(0xFFFFFFFF, 0xFFFF0000, 20, { ChannelG, ChannelB }, 15), 0xFFFFFFFF);
    // Step 1 of 15 leaves green and blue at 255 / 15 = 17, or 0x11; step 0, a step past the total
    // and a total of 0 all give the first color.
    EXPECT_EQ(changeColorBySteps(0xFFFFFFFF, 0xFFFF0000, 1, { ChannelG, ChannelB }, 15), 0xFFFF1111);
    EXPECT_EQ(changeColorBySteps(0xFFFFFFFF, 0xFFFF0000, 1, { ChannelG, ChannelB }, 0), 0xFFFFFFFF);
    EXPECT_EQ(HSB2RGB(120, 1, 1), 0x00FF00u);
    EXPECT_EQ(HSB2RGB(90, 1, 1), 0x7FFF00u);
    EXPECT_EQ(HSB2RGB(300, 0.5, 1), 0xFF7FFFu);
}

TEST(CalculateColor, tellsLifeByColor)
{
    // Half a life is yellow and a quarter orange, but a fifth is already plain red, as is a
    // maximum of 0.
    const std::tuple<int, int, std::uint32_t> cases[] = { { 100, 100, 0x00FF00 }, { 20, 100, 0xFF0000 },
        { 50, 100, 0xFFFF00 }, { 25, 100, 0xFF7F00 }, { 75, 100, 0x7FFF00 }, { 0, 0, 0xFF0000 }, { 5, 0, 0xFF0000 } };
    for (const auto& [life, maximum, color] : cases)
        EXPECT_EQ(CalculateColor::GetLifeColor(life, maximum), color) << life;
}

TEST(CalculationDate, readsLocalDates)
{
    using namespace CalculationDate;
    // In POSIX notation this zone is 8 hours ahead of UTC, so 07:08:09 is 23:08:09 of the day
    // before.
    setTimeZone("CST-8");
    const auto date = createDate12X2_("2014-03-05 07:08:09");
    EXPECT_EQ(date, Date::fromUtc({ 2014, 3, 4, 23, 8, 9 }));
    EXPECT_EQ(createDate6X("20140305"), Date::fromUtc({ 2014, 3, 4, 16 }));
    for (const char* text : { "", "2014", "2014-03-05", "2014-xx-05 07:08:09" })
        EXPECT_FALSE(createDate12X2_(text)) << text;
    EXPECT_FALSE(createDate6X("2014"));
    // Four days and seven hours count as 4, and as -4 the other way: the part of a day is dropped
    // towards zero.
    EXPECT_EQ(calculationTime(date, createDate6X("20140301")), 4);
    EXPECT_EQ(calculationTime(createDate6X("20140301"), date), -4);
}

TEST(CalculationDate, wordsDurations)
{
    // From a minute on the seconds are dropped, and from a day on the minutes too, while 0 hours
    // are still written.
    const std::pair<int, const char*> cases[] = { { 0, "0@s@" }, { 59, "59@s@" }, { 60, "@yue@1@m@" },
        { 3661, "@yue@1@h@1@m@" }, { 86400, "@yue@1@d@0@h@" }, { 90000, "@yue@1@d@1@h@" } };
    for (const auto& [seconds, text] : cases)
        EXPECT_EQ(CalculationDate::getTimeStr(seconds), text);
}

}
