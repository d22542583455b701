#pragma once

#include "game.h"
#include "runtime/core/Date.h"

#include <string_view>

/** Dates in the device's time zone, and durations in words. */
namespace game::CalculationDate {

/** Whole days from b to a; below 0 when a comes first. */
double calculationTime(const Date& a, const Date& b);

// These give an invalid date for a text that holds none.
/** Reads "YYYY-MM-DD hh:mm:ss" as local time. Any characters may stand between the numbers. */
Date createDate12X2_(std::string_view text);
/** Reads "YYYYMMDD" as local midnight. */
Date createDate6X(std::string_view text);

/** Roughly, with the placeholders @yue@ (about), @d@, @h@, @m@ and @s@ for words. */
std::string getTimeStr(int seconds);

}
