#pragma once

#include "Orders.h"

/** The kinds of work that a general can be set to. */
namespace sandbox {

/** One general's work, when it begins and when it is handed in. */
struct Job {
    Lord& lord;
    const std::string gid;
    const int workType;
    const Value order; // the request that began it, and what `begin` has noted there; empty for the sample's work

    Value general() const { return lord.general(gid); }
    Value cityId() const { return general()["cityID"]; }
    std::string name() const;
    void set(const std::string& field, const Value& value) const { lord.set(generalPath(gid) + '.' + field, value); }
    /** Refuses when he is too tired. */
    void tire(int life) const;
};

struct Work {
    /** Checks and takes the price. Gives how long the work takes. */
    Seconds (*begin)(const Job&);
    /** Has its effect on the world. Gives the words for it. */
    std::string (*finish)(const Job&);
};

constexpr int restWork = 1, firstPractice = 100;
constexpr Seconds restOfOneLife = 6;

// Each gives nothing for a type that is not of its kind.
const Work* errandOf(int workType);
const Work* practiceOf(int workType);

/** In the units of the table of roads; 1 within a city. */
int distanceBetween(const World& world, const Value& oneCity, const Value& otherCity);

}
