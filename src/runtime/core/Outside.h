#pragma once

#include "Object.h"

#include <vector>

struct pollfd;

namespace rt {

/** Something beyond the program that the loop waits for beside input and time: transfers, sockets. */
class OutsideSource : public Object {
public:
    /** Adds the descriptors on which something can come. */
    virtual void watch(std::vector<pollfd>& descriptors) const = 0;
    /** Milliseconds until it wants to be polled even when nothing comes. */
    virtual int wait() const { return 1000; }
    /** Handles what has come, without waiting. */
    virtual void poll() = 0;
    /** An answer is on its way; a test's clock waits for it before it steps. */
    virtual bool isExpecting() const = 0;
};

/** All sources of a run that are at work. One that is gone needs no taking out. */
class Outside {
public:
    /** Milliseconds of real time that a test's clock waits for an answer. 0 lets time pass while a server is silent. */
    int patience = 5000;

    void add(OutsideSource& source);
    void remove(OutsideSource& source) { std::erase(sources, Weak(&source)); }

    bool isQuiet() const { return living().empty(); }
    bool isExpecting() const;
    /** Adds every descriptor on which something can come, and gives the milliseconds until a source wants a poll. */
    int watch(std::vector<pollfd>& descriptors) const;
    /** Waits up to so many milliseconds for something to come, then handles all that has. */
    void poll(int milliseconds);
    /** Handles what has come, and waits for answers until none is expected or patience ends. */
    void settle();

private:
    std::vector<Ref<OutsideSource>> living() const;

    std::vector<Weak<OutsideSource>> sources;
};

}
