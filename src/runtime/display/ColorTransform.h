/*
 * Holds a factor and a shift for each channel, which isPlain() compares exactly with the defaults,
 * so that drawing code can tell when there is nothing to change.
 */
#pragma once

#include "Signature.h"

namespace rt {

/** Changes each channel to channel * factor + shift. Shifts count from -255 to 255. */
struct ColorTransform {
    double redMultiplier = 1, greenMultiplier = 1, blueMultiplier = 1, alphaMultiplier = 1;
    double redOffset = 0, greenOffset = 0, blueOffset = 0, alphaOffset = 0;

    bool isPlain() const { return *this == ColorTransform(); }
    void sign(Signature& signature) const
    {
        /* The order is fixed, so equal transforms add equal sequences. */
        for (const double part : { redMultiplier, greenMultiplier, blueMultiplier, alphaMultiplier, redOffset,
                 greenOffset, blueOffset, alphaOffset })
            signature.add(part);
    }
    bool operator==(const ColorTransform&) const = default;
};

}
