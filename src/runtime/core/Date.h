#pragma once

#include <cmath>
#include <limits>
#include <string>

namespace rt {

/** A date and a time of day, field by field. */
struct CalendarTime {
    int year = 1970;
    int month = 1; // from 1
    int day = 1;
    int hour = 0;
    int minute = 0;
    int second = 0;
    int weekday = 0; // 0 is Sunday; ignored as input

    bool operator==(const CalendarTime&) const = default;
    /** The same day of the same year. */
    bool isDayOf(const CalendarTime& other) const
    {
        return year == other.year && month == other.month && day == other.day;
    }
};

/** A point in time, or an invalid date. */
struct Date {
    double time = std::numeric_limits<double>::quiet_NaN(); // milliseconds since 1970 began in UTC

    /** Fields beyond their range carry over into the next larger ones. */
    static Date fromUtc(const CalendarTime& fields);
    static Date fromLocal(const CalendarTime& fields);
    /** The device's real time. For the time of a run, ask its Clock. */
    static Date ofDevice();

    explicit operator bool() const { return !std::isnan(time); }
    auto operator<=>(const Date&) const = default;

    // All zeros for an invalid date.
    CalendarTime utc() const;
    CalendarTime local() const;
    /** Counts the days since 1970 began in UTC. */
    double utcDay() const { return std::floor(time / 86400000); }
};

/** Sets the time zone, for tests: "CST-8" is eight hours ahead of UTC. */
void setTimeZone(const std::string& zone);

}
