#pragma once

#include "EffectBrush.h"

namespace game {

/** Pixels of a field that is 960 wide for each unit that effects are painted in. */
constexpr double effectUnit = 1.2;

/**
 * The art of one effect clip, painted with the attacker looking to the right.
 * The origin is at the feet of the fighter at whom a skill's clip stands, and in the middle of an element's.
 */
struct Effect {
    using Painter = void (*)(EffectBrush& brush, const Effect& effect, double frame);

    const char* className;
    Painter paint;
    std::uint32_t color;
    Rectangle area; // nothing is painted outside it
    int frames;
    int grade = 1; // from 1 to 3, for skills that come in several strengths
    double hit = 0; // the frame in which the skill reaches the opponent
};

const std::vector<Effect>& effects();

/** Adds the clips of the skills and the elements to the class table, unless they are there. */
void registerEffectClips();

}
