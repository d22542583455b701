/*
 * Damages samples at random for decoders under test, and measures work in processor time. The
 * fixed seed gives each run the same inputs in the same order.
 */
#include "Mutation.h"

#include "runtime/core/Log.h"

#include <algorithm>
#include <ctime>

std::string damaged(const std::vector<std::string>& samples, rt::Random& random)
{
    // The limit itself can be drawn, hence the `- 1` wherever an index is wanted. There must be at
    // least one sample.
    const auto below = [&](std::size_t limit) { return std::size_t(random.below(int(limit) + 1)); };
    constexpr char telling[] { '\0', '\x01', '\x7F', '\x80', '\xFF', '"', '{', '[', '<', '&', '0', '\\' };
    auto bytes = samples[below(samples.size() - 1)];
    for (auto changes = below(4) + 1; changes > 0; --changes) {
        const auto place = below(bytes.size());
        // Cut to what is left after `place`, so a piece never reaches past the end.
        const auto size = std::min(below(16), bytes.size() - place);
        switch (below(5)) {
        case 0:
            bytes.resize(place);
            break;
        case 1:
            bytes.erase(place, size);
            break;
        case 2:
            bytes.insert(below(bytes.size()), bytes.substr(place, size));
            break;
        case 3:
            bytes.insert(place, samples[below(samples.size() - 1)]);
            break;
        default:
            // The place may lie just past the last byte, where there is nothing to change.
            if (place < bytes.size())
                bytes[place] = below(1) ? telling[below(std::size(telling) - 1)] : char(below(255));
        }
    }
    return bytes;
}

void feedDamaged(const std::vector<std::string>& samples, const std::function<void(const std::string&)>& decode)
{
    rt::Log::setLevel(rt::Log::Level::off); // each damaged input would log a line
    rt::Random random(1);
    for (int round = 0; round < 5000; ++round)
        decode(damaged(samples, random));
    rt::Log::setLevel(rt::Log::Level::info);
}

double secondsFor(const std::function<void()>& work)
{
#ifdef __SANITIZE_ADDRESS__
    // The measured time is divided by this: 8 seconds under the sanitizer count as 2.
    constexpr double slowdown = 4;
#else
    constexpr double slowdown = 1;
#endif
    const auto start = std::clock();
    work();
    return double(std::clock() - start) / CLOCKS_PER_SEC / slowdown;
}
