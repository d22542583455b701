#pragma once

#include "game.h"
#include "runtime/core/Random.h"

#include <vector>

namespace game {

/**
 * The animation of a skill draw: a highlight that jumps between skills and slows down. The server decides the result.
 */
class SkillDraw {
public:
    enum class Step { waits, lights, ends };

    explicit SkillDraw(std::vector<int> candidates)
        : candidates(std::move(candidates))
    {
    }

    Step nextFrame(Random& random);
    /** The highlighted skill; -1 for none. */
    int lit() const { return history.empty() ? -1 : candidates[history.back()]; }

private:
    int GetRandomSkill(Random& random);

    const std::vector<int> candidates;
    std::vector<int> history; // indexes of the candidates highlighted so far
    int stepLength = 1; // frames
    int framesOfStep = 0;
};

}
