#pragma once

#include "game.h"
#include "runtime/core/Handler.h"

namespace game {

/** A length of time. */
class Time final : public Object {
public:
    explicit Time(
        std::uint32_t hour = 0, std::uint32_t minute = 0, std::uint32_t second = 0, std::uint32_t milliSeconds = 0);

    std::uint32_t hour; // may exceed 24
    std::uint32_t minute;
    std::uint32_t second;
    std::uint32_t milliSeconds;

    static Ref<Time> ofSeconds(int seconds) { return make<Time>(seconds / 3600, seconds / 60 % 60, seconds % 60); }

    Ref<Time> clone() const { return make<Time>(hour, minute, second, milliSeconds); }
    /** Hour first, joined by "-". */
    std::string toString() const;

    double total() const; // milliseconds
    void setTotal(double milliseconds);
};

/** Counts a time down by the device's clock. */
class ClockData final : public Object {
public:
    Signal<> onChange; // at every start and tick

    std::string name; // both are for the owner's use
    int clockType = -1;

    /** A copy of the time that is left. */
    Ref<Time> time() const { return left ? left->clone() : make<Time>(); }
    void setTime(const Ref<Time>& time);
    std::int64_t nowTimeSeconds() const { return static_cast<std::int64_t>(remaining / 1000); }

    /**
     * Restarts with this time, and writes the remaining time into it at every tick. The first start that isn't paused
     * fixes the interval, in milliseconds.
     */
    void startCutDown(const Ref<Time>& time = {}, int interval = 1000, bool isPaused = false);

private:
    void run(int interval);
    void pause();
    void tick();

    Ref<Time> left;
    double remaining = 0; // milliseconds
    double total = 0;
    double startDate = 0;
    double startMoment = 0; // on the clock of the run
    int interval = 0;
    bool isRunning = false;
};

}
