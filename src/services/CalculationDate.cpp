#include "CalculationDate.h"

#include <charconv>

namespace game::CalculationDate {

namespace {

constexpr int minute = 60, hour = 60 * minute, day = 24 * hour; // seconds

/** Reads fixed places of a text as numbers, and remembers when there was none. */
struct Places {
    std::string_view text;
    bool areNumbers = true;

    int read(std::size_t place, std::size_t length)
    {
        int number = 0;
        const auto digits = text.substr(std::min(place, text.size()), length);
        const auto end = digits.data() + digits.size();
        areNumbers = areNumbers && !digits.empty() && std::from_chars(digits.data(), end, number).ptr == end;
        return number;
    }
};

}

double calculationTime(const Date& a, const Date& b) { return std::trunc((a.time - b.time) / (day * 1000.0)); }

Date createDate12X2_(std::string_view text)
{
    Places places { text };
    const CalendarTime fields { places.read(0, 4), places.read(5, 2), places.read(8, 2), places.read(11, 2),
        places.read(14, 2), places.read(17, 2) };
    return places.areNumbers ? Date::fromLocal(fields) : Date();
}

Date createDate6X(std::string_view text)
{
    Places places { text };
    const CalendarTime fields { places.read(0, 4), places.read(4, 2), places.read(6, 2) };
    return places.areNumbers ? Date::fromLocal(fields) : Date();
}

std::string getTimeStr(int seconds)
{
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
