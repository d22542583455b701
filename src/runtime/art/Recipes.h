#pragma once

#include "Pen.h"
#include "runtime/data/Value.h"

namespace rt::art {

/** A recipe's input: the size to draw at, and the sheet's row with its colours and signs. */
struct Order {
    const Value& row;
    double width;
    double height;
    double unit; // the size of one pixel of the art's natural size, for edges and ornaments
    double phase; // within an animation, from 0 to below 1

    Rectangle area(double inset = 0) const
    {
        return { inset * unit, inset * unit, width - 2 * inset * unit, height - 2 * inset * unit };
    }
    /** The row's colour. */
    Color color(const Color& otherwise) const;
    /** Converts an area that the row gives in pixels of the art's natural size. */
    Rectangle place(const Value& given) const;
};

/** Draws the recipe that the row names under "draw", then the recipes of its "parts", each "at" its own place. */
void drawRecipe(Pen& pen, const Order& order);

}
