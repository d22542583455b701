#pragma once

#include "game.h"
#include "runtime/core/Random.h"
#include "runtime/display/Geometry.h"

#include <numeric>
#include <vector>

namespace game {

/** Chance in the forms that random play needs. */
class Dice : public Random {
public:
    using Random::Random;

    bool oneIn(int count) { return below(count) == 0; }
    auto oneOf(const auto& choices) { return choices[below(static_cast<int>(std::size(choices)))]; }
    Point in(const Rectangle& area) { return { area.x + fraction() * area.width, area.y + fraction() * area.height }; }

    /** One of the choices, of which there must be some; a heavier one more often. */
    template <class Choices> auto& weighted(Choices& choices, const auto& weightOf)
    {
        std::vector<double> sums;
        for (const auto& choice : choices)
            sums.push_back(weightOf(choice) + (sums.empty() ? 0 : sums.back()));
        const auto found = std::lower_bound(sums.begin(), sums.end(), fraction() * sums.back());
        return *std::next(std::begin(choices), found - sums.begin());
    }
};

}
