#include "SkillDraw.h"

#include <algorithm>

namespace game {

SkillDraw::Step SkillDraw::nextFrame(Random& random)
{
    constexpr int longestStep = 10;
    if (stepLength == longestStep)
        return Step::ends;
    if (++framesOfStep < stepLength)
        return Step::waits;
    framesOfStep = 0;
    ++stepLength;
    if (!candidates.empty())
        history.push_back(GetRandomSkill(random));
    return Step::lights;
}

/** Draws a candidate that has not been highlighted yet, but gives up after as many tries as `history` has entries. */
int SkillDraw::GetRandomSkill(Random& random)
{
    int place = 0;
    for (std::size_t tries = 0; tries < history.size(); ++tries) {
        place = random.below(static_cast<int>(candidates.size()));
        if (std::ranges::count(history, place) == 0)
            return place;
    }
    if (history.size() == candidates.size())
        history.clear();
    return place;
}

}
