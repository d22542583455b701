#pragma once

#include "runtime/art/Pen.h"

namespace sandbox {

/** Where a duel is fought. */
struct Battlefield {
    enum class Place { camp, river, cityGate };

    static constexpr double width = 960;
    static constexpr double height = 640;
    static constexpr double standY = 520;

    Place place;
    rt::art::Color sky;
    rt::art::Color hills;
    rt::art::Color soil;
    int seed;
};

/** Mountains, what stands before them, and open ground for the fighters. */
void paintBattlefield(rt::art::Pen& pen, const Battlefield& field);

}
