#pragma once

#include "Object.h"

#include <vector>

struct pollfd;

namespace rt {

/** Something beyond the program that the loop waits for beside input and time: transfers, sockets. */
class OutsideSource {
public:
    virtual ~OutsideSource() = default;

    /** Adds the descriptors on which something can come. */
    virtual void watch(std::vector<pollfd>& descriptors) const = 0;
    /** Handles what has come, without waiting. */
    virtual void poll() = 0;
    /** An answer is on its way; a test's clock waits for it before it steps. */
    virtual bool isExpecting() const = 0;
};

/** All sources of a run. They add themselves when they start and take themselves out when they end. */
class Outside {
public:
    void add(OutsideSource& source) { sources.push_back(&source); }
    void remove(OutsideSource& source) { std::erase(sources, &source); }

    bool isQuiet() const { return sources.empty(); }
    bool isExpecting() const;
    /** Waits up to so many milliseconds for something to come, then handles all that has. */
    void poll(int milliseconds);
    /** Handles answers until none is expected, or for so many milliseconds of real time. */
    void settle(int milliseconds);

private:
    std::vector<OutsideSource*> sources;
};

}
