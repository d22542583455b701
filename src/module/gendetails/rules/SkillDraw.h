#pragma once

#include "game.h"
#include "runtime/core/Random.h"

#include <vector>

namespace game {

/** The light that wanders over the skills, ever slower, while the server draws one. It decides nothing. */
class SkillDraw {
public:
    enum class Step { waits, lights, ends };

    explicit SkillDraw(std::vector<int> candidates)
        : candidates(std::move(candidates))
    {
    }

    Step nextFrame(Random& random);
    /** The skill in the light; -1 for none. */
    int lit() const { return history.empty() ? -1 : candidates[history.back()]; }

private:
    int GetRandomSkill(Random& random);

    const std::vector<int> candidates;
    std::vector<int> history; // places that were lit
    int stepLength = 1; // frames
    int framesOfStep = 0;
};

}
