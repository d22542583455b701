#pragma once

#include "game.h"
#include "runtime/gpu/Quad.h"

namespace game {

/** Shows a rectangular part of a repeating texture, which can be scrolled. */
class ScrollImage final : public gpu::Quad {
public:
    /** Starts by showing the whole texture. */
    explicit ScrollImage(const Ref<gpu::Texture>& texture);

    /** Shows the same part of another texture. */
    void setTexture(const Ref<gpu::Texture>& texture);

    // The scroll offset in pixels, modulo the texture's size.
    int scrollX() const { return int(scroll.x); }
    int scrollY() const { return int(scroll.y); }
    void setScrollX(int pixels);
    void setScrollY(int pixels);

    // The edges of the visible part, in pixels of the texture. Setting one does not move the others.
    double clipMaskLeft() const { return left; }
    double clipMaskTop() const { return top; }
    double clipMaskRight() const { return right; }
    double clipMaskBottom() const { return bottom; }
    void setClipMaskLeft(double place) { move(left, place); }
    void setClipMaskTop(double place) { move(top, place); }
    void setClipMaskRight(double place) { move(right, place); }
    void setClipMaskBottom(double place) { move(bottom, place); }

    void dispose();

private:
    void move(double& edge, double place);
    void redraw();

    Point scroll;
    double left = 0;
    double top = 0;
    double right;
    double bottom;
};

}
