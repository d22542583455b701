#pragma once

#include "Pen.h"
#include "runtime/data/Value.h"

namespace rt::art {

/** What a recipe draws: the size that is wanted, and the row of the sheet with its colours and signs. */
struct Order {
    const Value& row;
    double width;
    double height;
    double unit; // the size of a pixel of the art's own size, for edges and ornaments
    double phase; // of a movement, from 0 to below 1

    Rectangle area(double inset = 0) const
    {
        return { inset * unit, inset * unit, width - 2 * inset * unit, height - 2 * inset * unit };
    }
    /** The row's colour. */
    Color color(const Color& otherwise) const;
    /** An area that the row gives in pixels of the art's own size. */
    Rectangle place(const Value& given) const;
};

/** Draws the recipe that the row names under "draw", then the recipes of its "parts", each "at" its own place. */
void drawRecipe(Pen& pen, const Order& order);

}
