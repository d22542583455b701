#pragma once

#include "ScrollAxis.h"

#include "runtime/display/Shape.h"
#include "runtime/display/Sprite.h"

namespace game {

/** The thin bar at the edge of a scroll area. It shows while the content moves, and then fades out. */
class IOSScrollThumb final : public Sprite {
public:
    // Pixels.
    static constexpr int MARGINS = 2;
    static constexpr int WIDTH = 5;
    static constexpr int MIN_INIT_HEIGHT = 35;
    static constexpr int MIN_HEIGHT = 5;

    IOSScrollThumb(const Ref<ScrollAxis>& axis, bool isHorizontal);

    /** Finds its place and length anew, from the area's place and window and the content's size. */
    void resetThumb(const DisplayObject& area);
    /** How much of the way to the content's end is behind; below 0 or above 1 it shrinks. */
    void setPercent(double percent);
    void show();
    /** The bar's length, whichever way it lies. */
    void setHeight(double height) override;

private:
    void fade();

    Ref<ScrollAxis> axis;
    Ref<Shape> bar = make<Shape>();
    const bool isHorizontal;
    Point restingPlace;
    double restingHeight = MIN_INIT_HEIGHT;
    double length = 0;
};

}
