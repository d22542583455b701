/*
 * Converts between moments in milliseconds and calendar fields, in UTC or local time. Both
 * directions have one shared helper, which receives the C library function that decides the time
 * zone.
 */
#include "Date.h"

#include <chrono>
#include <cstdlib>
#include <ctime>

namespace rt {

namespace {

constexpr double lastMoment = 8.64e15; // the last valid date

Date dateOf(const CalendarTime& fields, std::time_t (*seconds)(std::tm*))
{
    // The C library counts years from 1900 and months from 0. It also carries excess fields over:
    // month 13 of 2023 becomes January 2024.
    std::tm time {};
    time.tm_year = fields.year - 1900;
    time.tm_mon = fields.month - 1;
    time.tm_mday = fields.day;
    time.tm_hour = fields.hour;
    time.tm_min = fields.minute;
    time.tm_sec = fields.second;
    time.tm_isdst = -1; // taken from the time zone
    return { seconds(&time) * 1000.0 };
}

CalendarTime fieldsOf(double moment, std::tm* (*fields)(const std::time_t*, std::tm*))
{
    // Negated so that NaN, for which every comparison is false, also ends here.
    if (!(std::abs(moment) <= lastMoment))
        return { .year = 0, .month = 0, .day = 0 };
    // Rounding down matters before 1970: -1 ms must be second -1, 23:59:59 on 31 December 1969,
    // not second 0.
    const auto seconds = static_cast<std::time_t>(std::floor(moment / 1000));
    std::tm time {};
    fields(&seconds, &time);
    return { time.tm_year + 1900, time.tm_mon + 1, time.tm_mday, time.tm_hour, time.tm_min, time.tm_sec, time.tm_wday };
}

}

Date Date::fromUtc(const CalendarTime& fields) { return dateOf(fields, timegm); }
Date Date::fromLocal(const CalendarTime& fields) { return dateOf(fields, std::mktime); }

Date Date::ofDevice()
{
    const auto now = std::chrono::system_clock::now().time_since_epoch();
    return { double(std::chrono::duration_cast<std::chrono::milliseconds>(now).count()) };
}

CalendarTime Date::utc() const { return fieldsOf(time, gmtime_r); }
CalendarTime Date::local() const { return fieldsOf(time, localtime_r); }

void setTimeZone(const std::string& zone)
{
    setenv("TZ", zone.c_str(), true);
    tzset();
}

}
