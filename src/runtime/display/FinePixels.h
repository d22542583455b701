#pragma once

#include "Picture.h"

namespace rt {

/** What a picture shows, in more pixels than its size says: as many as the window has for it. */
class FinePixels final : public Object {
public:
    /** The density that pictures are painted at now: that of the stage, and never less than 1. */
    static double wantedDensity();
    /** All that the picture shows, as sharp as it is known. Null where that would take too much memory. */
    static Ref<FinePixels> of(const Picture& shown, double density);

    FinePixels(const Ref<Picture>& picture, double density)
        : picture(picture)
        , density(density)
    {
    }

    const Ref<Picture> picture; // never has fine pixels itself
    const double density; // pixels for each pixel of the shown picture, along one side

    // Places are those of the shown picture, in whole pixels that lie within it.

    std::uint32_t pixel(int x, int y) const;
    void fill(const Rectangle& area, std::uint32_t color);
    void copy(const Picture& source, const Rectangle& area, Point to, bool merge);
    /** Replaces the pixels of a surface of the shown picture's size by the means of the fine ones. */
    void shrinkInto(cairo_surface_t* surface) const;

private:
    Rectangle pixelsOf(const Rectangle& area) const;
};

/**
 * Moves each edge to the nearest border between two pixels, so that areas that touch leave no gap and don't overlap.
 * An edge within the target's last pixel moves to the target's end.
 */
Rectangle snapped(const Rectangle& area, const Picture& target);

}
