#pragma once

#include "Object.h"

#include <vector>

struct pollfd;

namespace rt {

/** A source of network events that the loop waits for, beside input and timers: transfers, sockets. */
class OutsideSource : public Object {
public:
    /** Adds the file descriptors to wait on. */
    virtual void watch(std::vector<pollfd>& descriptors) const = 0;
    /** Milliseconds until it must be polled even without activity. */
    virtual int wait() const { return 1000; }
    /** Handles what has arrived, without waiting. */
    virtual void poll() = 0;
    /** An answer is pending; a test's clock waits for it before it steps. */
    virtual bool isExpecting() const = 0;
};

/** The active sources of a run. A destroyed source drops out by itself. */
class Outside {
public:
    /** Milliseconds of real time that a test's clock waits for an answer. 0 lets time pass while a server is silent. */
    int patience = 5000;

    void add(OutsideSource& source);
    void remove(OutsideSource& source) { std::erase(sources, Weak(&source)); }

    bool isQuiet() const { return living().empty(); }
    bool isExpecting() const;
    /** Adds the descriptors of all sources, and returns the milliseconds until one must be polled. */
    int watch(std::vector<pollfd>& descriptors) const;
    /** Waits up to so many milliseconds for activity, then handles all that has arrived. */
    void poll(int milliseconds);
    /** Handles what has arrived, and waits for answers until none is pending or `patience` runs out. */
    void settle();

private:
    std::vector<Ref<OutsideSource>> living() const;

    std::vector<Weak<OutsideSource>> sources;
};

}
