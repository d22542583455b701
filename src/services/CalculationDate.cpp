/*
 * Reads dates from fixed places in a text, counts the days between two dates, and puts durations
 * into words.
 */
#include "CalculationDate.h"

#include "TextPlaces.h"

namespace game::CalculationDate {

namespace {

constexpr int minute = 60, hour = 60 * minute, day = 24 * hour; // seconds

}

// The times are in milliseconds. A difference of 47 hours gives 1, and -47 hours give -1.
double calculationTime(const Date& a, const Date& b) { return std::trunc((a.time - b.time) / (day * 1000.0)); }

Date createDate12X2_(std::string_view text)
{
    TextPlaces places { text };
    const CalendarTime fields { places.read(0, 4), places.read(5, 2), places.read(8, 2), places.read(11, 2),
        places.read(14, 2), places.read(17, 2) };
    return places.areNumbers ? Date::fromLocal(fields) : Date();
}

Date createDate6X(std::string_view text)
{
    TextPlaces places { text };
    const CalendarTime fields { places.read(0, 4), places.read(4, 2), places.read(6, 2) };
    return places.areNumbers ? Date::fromLocal(fields) : Date();
}

std::string getTimeStr(int seconds)
{
    // Takes what is left after the larger unit and counts it in the smaller: 93784 seconds are 1
    // day and 7384 seconds, so part(day, hour) is 2.
    const auto part = [&](int whole, int unit) { return std::to_string(seconds % whole / unit); };
    if (seconds < minute)
        return std::to_string(seconds) + "@s@";
    if (seconds < hour)
        return "@yue@" + part(hour, minute) + "@m@";
    if (seconds < day)
        return "@yue@" + part(day, hour) + "@h@" + part(hour, minute) + "@m@";
    return "@yue@" + std::to_string(seconds / day) + "@d@" + part(day, hour) + "@h@";
}

}
