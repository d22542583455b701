#pragma once

#include "runtime/data/Value.h"

#include <atomic>

/** The one clock of the sandbox. Data hold a moment as seconds since 1970, or as a date: "2015-03-05 06:00:00", UTC. */
namespace sandbox {

using namespace rt;

using Seconds = std::int64_t;
constexpr Seconds minute = 60, hour = 60 * minute, day = 24 * hour;

Seconds now();
double nowInMilliseconds();
std::string dateOf(Seconds moment);
/** Takes a date or seconds; 0 for what is neither. */
Seconds secondsOf(const Value& moment);
inline bool hasCome(const Value& moment) { return secondsOf(moment) <= now(); }
inline bool isToday(const Value& moment) { return secondsOf(moment) / day == now() / day; }

/** From now on the time is what stands there, in milliseconds: the clock of a test. */
void followClock(const std::atomic<double>& milliseconds);

}
