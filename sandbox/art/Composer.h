#pragma once

#include "Synthesizer.h"

namespace sandbox {

/** The parameters from which a piece of music is generated. */
struct Piece {
    double root; // hertz
    double beats; // per minute
    int mode; // which of the five notes is the home note
    bool withDrums;
    int seed;
};

/** A pentatonic tune for zither and flute over low strings. It loops seamlessly. */
Recording compose(const Piece& piece);

}
