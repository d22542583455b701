#pragma once

#include <mutex>
#include <thread>
#include <vector>

struct pollfd;

namespace rt {

/** Wakes the loop from its wait for input when network data arrives. Its thread only polls descriptors. */
class Waker {
public:
    Waker();
    Waker(const Waker&) = delete;
    ~Waker();

    /** Wakes the loop once, when one of these becomes ready. */
    void watch(std::vector<pollfd> descriptors);

private:
    void ring() const;
    void run();

    int bell; // signals the thread that the descriptors have changed
    std::mutex exchange;
    std::vector<pollfd> next;
    bool ended = false;
    std::thread thread;
};

}
