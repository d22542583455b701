/*
 * Polls every registered source for events: their descriptors go into one list, one wait covers
 * them all, and then each source handles what has come. Settling repeats this until no source
 * expects an answer or the time is up.
 */
#include "Outside.h"

#include "Log.h"

#include <poll.h>

#include <algorithm>
#include <chrono>

namespace rt {

bool Outside::isExpecting() const
{
    return std::any_of(sources.begin(), sources.end(), [](const auto* source) { return source->isExpecting(); });
}

void Outside::poll(int milliseconds)
{
    std::vector<pollfd> descriptors;
    for (const auto* source : sources)
        source->watch(descriptors);
    ::poll(descriptors.data(), descriptors.size(), milliseconds);
    // Handlers may add or remove sources, so the loop runs over a copy and skips those no longer
    // registered.
    const auto now = sources;
    for (auto* source : now)
        if (std::find(sources.begin(), sources.end(), source) != sources.end())
            attempt([&] { source->poll(); });
}

void Outside::settle(int milliseconds)
{
    using namespace std::chrono;
    const auto end = steady_clock::now() + std::chrono::milliseconds(milliseconds);
    while (isExpecting() && steady_clock::now() < end)
        poll(5);
}

}
