/*
 * Converts settings, rectangles, times and numbers to the forms that callers store or show. The
 * functions don't depend on each other and keep no state; strToDate alone reads the server's clock
 * and the language texts.
 */
#include "StringUtils.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "runtime/data/ByteArray.h"
#include "services/Split.h"

namespace game::StringUtils {

namespace {

struct Age {
    int seconds;
    const char* key; // of the text that follows the number
};

// From the largest unit down, as strToDate takes the first one that fits.
constexpr Age ages[] = { { 86400, "time_daysAgo" }, { 3600, "time_hoursAgo" }, { 60, "time_minutesAgo" } };

constexpr const char* numerals[] = { "零", "一", "二", "三", "四", "五", "六", "七", "八", "九", "十" };

Value plainValue(const std::string& part)
{
    // Just these two exact words become Booleans; a number such as 5 stays a text.
    if (part == "true" || part == "false")
        return part == "true";
    return part;
}

}

Value fillArray(
    const Value& defaults, const std::string& parts, const std::function<Value(const std::string&)>& conversion)
{
    const auto filled = copy(defaults);
    if (parts.empty())
        return filled;
    const auto given = BaseFun::split(parts, ',');
    // The shorter list sets the limit: two parts over three defaults leave the third as it was,
    // and a fourth part is dropped.
    for (std::size_t place = 0; place < std::min(given.size(), filled.size()); ++place)
        filled.set(place, conversion ? conversion(given[place]) : plainValue(given[place]));
    return filled;
}

std::string rectToString(const std::optional<Rectangle>& rectangle)
{
    if (!rectangle)
        return "";
    const auto& [x, y, width, height] = *rectangle;
    return Value(x).toText() + ',' + Value(y).toText() + ',' + Value(width).toText() + ',' + Value(height).toText();
}

std::string strToDate(double time)
{
    // A difference of 7,200,000 milliseconds is 7200 seconds, too few for days, and gives 2 with
    // the text for hours. Less than 60 seconds, or a time ahead of the clock, falls through to the
    // last line.
    const double seconds = std::trunc((ConstInfo::getInstance().GET_SYSTEMTIME().time - time) / 1000);
    for (const auto& age : ages)
        if (seconds >= age.seconds)
            return Value(std::trunc(seconds / age.seconds)).toText() + LanguageInfo::text(age.key);
    return LanguageInfo::text("time_justNow");
}

std::string timeToDate(double time)
{
    const auto at = Date { time }.local();
    const auto joined = [](int first, int second, int third, char between) {
        return std::to_string(first) + between + std::to_string(second) + between + std::to_string(third);
    };
    // Numbers are not padded, so five past nine reads 9:5:0.
    return joined(at.year, at.month, at.day, '/') + ' ' + joined(at.hour, at.minute, at.second, ':');
}

std::string numToBig(int number)
{
    if (number < 0 || number > 99)
        return std::to_string(number);
    if (number <= 10)
        return numerals[number];
    // The ten of 11 to 19 has no numeral before it and a zero unit is left out: 15 gives 十五, 20
    // gives 二十 and 42 gives 四十二.
    const std::string tens = number < 20 ? "" : numerals[number / 10], units = number % 10 ? numerals[number % 10] : "";
    return tens + numerals[10] + units;
}

}
