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

    /** Recomputes its position and length from the area's position and window and the content's size. */
    void resetThumb(const DisplayObject& area);
    /** The scroll position from 0 to 1; beyond that range the bar shrinks. */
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
