/*
 * Runs rounds of network waiting over weakly held sources: collect the living ones, gather their
 * descriptors and the shortest wait, sleep in the system's poll, then let them handle what came.
 * settle() repeats such rounds while an answer is pending.
 */
#include "Outside.h"

#include "Log.h"

#include <poll.h>

#include <algorithm>
#include <chrono>
#include <limits>

namespace rt {

void Outside::add(OutsideSource& source)
{
    // Adding a source again moves it to the end, so it is never listed twice. Expired entries go
    // in the same pass.
    std::erase_if(sources, [&](const auto& own) { return own == Weak(&source) || !own.lock(); });
    sources.push_back(&source);
}

std::vector<Ref<OutsideSource>> Outside::living() const
{
    std::vector<Ref<OutsideSource>> living;
    for (const auto& source : sources)
        if (const auto held = source.lock())
            living.push_back(held);
    return living;
}

bool Outside::isExpecting() const
{
    const auto now = living();
    return std::any_of(now.begin(), now.end(), [](const auto& source) { return source->isExpecting(); });
}

int Outside::watch(std::vector<pollfd>& descriptors) const
{
    int wait = std::numeric_limits<int>::max();
    for (const auto& source : living()) {
        source->watch(descriptors);
        wait = std::min(wait, source->wait());
    }
    return wait;
}

void Outside::poll(int milliseconds)
{
    // Holds the sources alive for the whole round. A handler may change the list, so the loop
    // below runs over this copy and skips those removed meanwhile.
    const auto now = living();
    std::vector<pollfd> descriptors;
    milliseconds = std::min(milliseconds, watch(descriptors));
    ::poll(descriptors.data(), descriptors.size(), milliseconds);
    for (const auto& source : now)
        if (std::find(sources.begin(), sources.end(), Weak(source.get())) != sources.end())
            attempt([&] { source->poll(); });
}

void Outside::settle()
{
    using namespace std::chrono;
    const auto end = steady_clock::now() + milliseconds(patience);
    // One round runs even when patience is 0.
    for (poll(0); isExpecting() && steady_clock::now() < end;)
        poll(5);
}

}
