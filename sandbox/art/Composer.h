#pragma once

#include "Synthesizer.h"

namespace sandbox {

/** What a piece of music grows from. */
struct Piece {
    double root; // hertz
    double beats; // per minute
    int mode; // on which of the five notes it rests
    bool withDrums;
    int seed;
};

/** A tune in a scale of five notes, for zither and flute over low strings. It can be repeated without a break. */
Recording compose(const Piece& piece);

}
