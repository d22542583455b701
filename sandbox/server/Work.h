#pragma once

#include "Orders.h"

/** The kinds of work that a general can be ordered to do. */
namespace sandbox {

/** One general's work, as passed to `Work::begin` and `Work::finish`. */
struct Job {
    Lord& lord;
    const std::string gid;
    const int workType;
    const Value order; // the request, plus what `begin` added; empty for work that the sample world starts with

    Value general() const { return lord.general(gid); }
    Value cityId() const { return general()["cityID"]; }
    std::string name() const;
    void set(const std::string& field, const Value& value) const { lord.set(generalPath(gid) + '.' + field, value); }
    /** Takes this much life, or refuses if the general has less. */
    void tire(int life) const;
};

struct Work {
    /** Checks the conditions and takes the price. Returns the work's duration. */
    Seconds (*begin)(const Job&);
    /** Applies the work's result. Returns the message for the player. */
    std::string (*finish)(const Job&);
};

constexpr int restWork = 1, repairWork = 3, firstPractice = 100;
constexpr Seconds restOfOneLife = 6;

// Each returns null for a type of the other kind, or an unknown one.
const Work* errandOf(int workType);
const Work* practiceOf(int workType);

/** In the units of the table of roads; 1 within a city. */
int distanceBetween(const World& world, const Value& oneCity, const Value& otherCity);

}
