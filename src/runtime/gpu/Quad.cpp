/*
 * Draws a shape from four corners, which painting, bounds and signature read afresh on each call.
 */
#include "Quad.h"

namespace rt::gpu {

// The corners hold x, y, u and v, in the order left top, right top, left bottom, right bottom.
Quad::Quad(double width, double height, std::uint32_t color)
    : corners { { { 0, 0, 0, 0 }, { width, 0, 1, 0 }, { 0, height, 0, 1 }, { width, height, 1, 1 } } }
    , color(color)
{
}

Quad::Quad(const Ref<Texture>& texture)
    : Quad(texture->size.x, texture->size.y)
{
    this->texture = texture;
}

Rectangle Quad::bounds() const
{
    // The corners may have been moved past each other, so both extremes are sought: x of 3, -1, 5
    // and 0 gives left -1 and width 6.
    const auto [left, right] = std::ranges::minmax(corners, {}, &Corner::x);
    const auto [top, bottom] = std::ranges::minmax(corners, {}, &Corner::y);
    return { left.x, top.y, right.x - left.x, bottom.y - top.y };
}

void Quad::paint(Painter& painter) const
{
    painter.quad(corners, texture.get(), { .color = color, .smoothing = smoothing });
}

void Quad::signContent(Signature& signature) const
{
    for (const auto& corner : corners)
        for (const double part : { corner.x, corner.y, corner.u, corner.v })
            signature.add(part);
    if (texture)
        texture->sign(signature);
    signature.add(color);
    signature.add(int(smoothing));
}

}
