/*
 * Reads the sandbox's time, from the device or from a followed variable, and converts moments
 * between seconds and UTC date text.
 */
#include "WorldTime.h"

#include "services/Utilities.h"

namespace sandbox {

namespace {

const std::atomic<double>* followed = nullptr;

}

void followClock(const std::atomic<double>& milliseconds) { followed = &milliseconds; }

double nowInMilliseconds() { return std::floor(followed ? followed->load() : Date::ofDevice().time); }

Seconds now() { return static_cast<Seconds>(nowInMilliseconds() / 1000); }

std::string dateOf(Seconds moment) { return game::BaseFun::GetDatebyFormat(moment * 1000.0, "y-m-d h:i:s", true); }

Seconds secondsOf(const Value& moment)
{
    const auto text = moment.toText();
    const double seconds
        = text.find(':') == text.npos ? moment.toNumber() : game::BaseFun::CreateDate(text).time / 1000;
    // NaN fails this comparison too, so neither it nor a huge number reaches the cast, which would
    // be undefined for them.
    return std::abs(seconds) < 1e12 ? static_cast<Seconds>(seconds) : 0;
}

}
