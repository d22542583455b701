#pragma once

#include "EffectBrush.h"

namespace game {

/** Pixels per unit of effect painting, on a field that is 960 pixels wide. */
constexpr double effectUnit = 1.2;

/**
 * The art of one effect clip, painted for an attacker who faces right. The origin of a skill's clip is at the feet of
 * the fighter where it is placed; that of an element's clip is at its centre.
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

/** Adds the clips of the skills and the elements to the class table. Calling it again has no effect. */
void registerEffectClips();

}
