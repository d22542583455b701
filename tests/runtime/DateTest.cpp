/*
 * Checks conversions between milliseconds and calendar fields, and then the clock that hands out
 * dates, which can follow the device or a date set by hand.
 */
#include "runtime/core/App.h"

#include <gtest/gtest.h>

using namespace rt;

namespace {

TEST(Date, readsAndWritesCalendars)
{
    // In this notation the sign is reversed: the zone is eight hours ahead of UTC, so 20:08 on
    // Wednesday (3) becomes 4:08 on Thursday (4).
    setTimeZone("CST-8");
    const Date date = Date::fromUtc({ 2014, 12, 31, 20, 8, 9 });
    EXPECT_EQ(date.time, 1420056489000);
    EXPECT_EQ(date.utc(), (CalendarTime { 2014, 12, 31, 20, 8, 9, 3 }));
    EXPECT_EQ(date.local(), (CalendarTime { 2015, 1, 1, 4, 8, 9, 4 }));
    EXPECT_EQ(Date::fromLocal(date.local()), date);
    EXPECT_EQ(Date { -1 }.utc(), (CalendarTime { 1969, 12, 31, 23, 59, 59, 3 }));
    // Month 14 of 2014 is February 2015, whose day 30 is March 2.
    EXPECT_EQ(Date::fromUtc({ 2014, 14, 30 }), Date::fromUtc({ 2015, 3, 2 }));
    EXPECT_FALSE(Date());
    EXPECT_EQ(Date().local().year, 0);
    // Times beyond the calendar's range give year 0, as a missing date does.
    EXPECT_EQ(Date { 1e300 }.utc().year, 0);
}

TEST(Clock, tellsTheDate)
{
    const auto start = Date::ofDevice();
    App app(1);
    const auto tellsTheDevices = [&] {
        const auto told = app.clock.date();
        return told.time >= start.time && told.time <= Date::ofDevice().time;
    };
    EXPECT_TRUE(tellsTheDevices());
    app.clock.setDate({ 5000 });
    app.clock.step(250);
    EXPECT_EQ(app.clock.date().time, 5250);
    app.clock.catchUp(300); // the real time goes on, whatever the date was
    EXPECT_TRUE(tellsTheDevices());
}

}
