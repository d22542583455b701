#pragma once

#include "Warrior.h"

#include <string>
#include <vector>

namespace sandbox {

/** One frame of a fighter that faces right. */
struct Beat {
    enum class Effect { none, smoke, blood, guard, gust, shake };

    Pose pose;
    rt::Point shift = {}; // of the picture; the shadow follows it along the ground
    const char* node = nullptr;
    Effect effect = Effect::none;
    const char* sound = nullptr;
};

/** An action with frames of its own. */
struct Sequence {
    enum class End {
        loops,
        goesReady,
        holds, // stays in place, looping over its last frames
        goesOn, // continues with the next part of a chain
    };

    std::string name;
    End end;
    std::vector<Beat> beats;
    std::size_t heldBeats = 1;
};

/** An action that is chained from the wind-up, the run to the enemy, the blows, and the leap back. */
struct Assault {
    std::string name;
    std::string blows;
};

std::vector<Sequence> sequencesOf(const Warrior& warrior);
const std::vector<Assault>& assaults();

// The sequences that every assault shares.
inline constexpr const char* windUpName = "wind_up";
inline constexpr const char* chargeName = "charge";
inline constexpr const char* retreatName = "retreat";

}
