/*
 * Scrolls by shifting texture coordinates while the quad stays in place. The setters end in
 * `redraw`, which needs a texture, so after `dispose` call `setTexture` first.
 */
#include "ScrollImage.h"

namespace game {

ScrollImage::ScrollImage(const Ref<gpu::Texture>& texture)
    : Quad(texture)
    , right(texture->width())
    , bottom(texture->height())
{
    setTexture(texture);
}

void ScrollImage::setTexture(const Ref<gpu::Texture>& texture)
{
    // Without repeating, coordinates beyond 1 wouldn't wrap around.
    texture->repeat = true;
    this->texture = texture;
    redraw();
}

void ScrollImage::setScrollX(int pixels)
{
    // At width 256, 300 becomes 44; the sign is kept, so -10 stays -10.
    scroll.x = std::fmod(pixels, texture->width());
    redraw();
}

void ScrollImage::setScrollY(int pixels)
{
    scroll.y = std::fmod(pixels, texture->height());
    redraw();
}

void ScrollImage::move(double& edge, double place)
{
    edge = place;
    redraw();
}

void ScrollImage::redraw()
{
    const double width = texture->width(), height = texture->height();
    const double u0 = (scroll.x + left) / width, u1 = (scroll.x + right) / width;
    const double v0 = (scroll.y + top) / height, v1 = (scroll.y + bottom) / height;
    corners
        = { { { left, top, u0, v0 }, { right, top, u1, v0 }, { left, bottom, u0, v1 }, { right, bottom, u1, v1 } } };
}

void ScrollImage::dispose()
{
    texture = nullptr;
    corners = {};
}

}
