#pragma once

#include "runtime/art/Pen.h"

namespace sandbox {

struct Scenery {
    double width;
    double height;
    rt::art::Color sky;
    rt::art::Color hills;
    int seed;
};

/** Mountains that fade into the mist before a low sun. */
void paintLandscape(rt::art::Pen& pen, const Scenery& scenery);

}
