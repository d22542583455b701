#pragma once

#include "game.h"
#include "runtime/gpu/Quad.h"

namespace game {

/** Shows a part of a texture, which can move on under it and begins anew beyond its edges. */
class ScrollImage final : public gpu::Quad {
public:
    /** Shows all of it. */
    explicit ScrollImage(const Ref<gpu::Texture>& texture);

    /** Shows the same part of another texture. */
    void setTexture(const Ref<gpu::Texture>& texture);

    // By how many pixels the texture has moved on. A whole width or height is the same as none.
    int scrollX() const { return int(scroll.x); }
    int scrollY() const { return int(scroll.y); }
    void setScrollX(int pixels);
    void setScrollY(int pixels);

    // The edges of the part that shows, in pixels of the texture. The opposite edge stays.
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
