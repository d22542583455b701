#pragma once

#include <mutex>
#include <thread>
#include <vector>

struct pollfd;

namespace rt {

/** Ends the loop's wait for input when something comes from outside. Its thread only looks at descriptors. */
class Waker {
public:
    Waker();
    Waker(const Waker&) = delete;
    ~Waker();

    /** Wakes the loop once, when something comes on one of these. */
    void watch(std::vector<pollfd> descriptors);

private:
    void ring() const;
    void run();

    int bell; // tells the thread that it has something new to watch
    std::mutex exchange;
    std::vector<pollfd> next;
    bool ended = false;
    std::thread thread;
};

}
