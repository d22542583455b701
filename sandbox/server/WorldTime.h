#pragma once

#include "runtime/data/Value.h"

#include <atomic>

/** The sandbox's clock. A moment is stored as seconds since 1970, or as a UTC date: "2015-03-05 06:00:00". */
namespace sandbox {

using namespace rt;

using Seconds = std::int64_t;
constexpr Seconds minute = 60, hour = 60 * minute, day = 24 * hour;

Seconds now();
double nowInMilliseconds();
std::string dateOf(Seconds moment);
/** Accepts a date or seconds; returns 0 for anything else. */
Seconds secondsOf(const Value& moment);
inline bool hasCome(const Value& moment) { return secondsOf(moment) <= now(); }
inline bool isToday(const Value& moment) { return secondsOf(moment) / day == now() / day; }

/** Makes `now` read this variable, which a test sets, instead of the real time. */
void followClock(const std::atomic<double>& milliseconds);

}
