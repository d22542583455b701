/*
 * Paints a text field through a cached texture, which is made again when the field's signature or
 * the density changes.
 */
#include "Text.h"

#include "Painter.h"
#include "Texture.h"
#include "runtime/core/App.h"
#include "runtime/display/Canvas.h"
#include "runtime/display/Picture.h"

namespace rt::gpu {

void Text::paint(Painter& painter) const
{
    const auto area = field->bounds();
    if (area.isEmpty())
        return;
    const double scale = app().stage->density(); // so that letters are as sharp as in the display tree
    Signature signature;
    field->sign(signature);
    signature.add(scale);
    if (!texture || signature != madeFrom) {
        // Rounded up so that the edge is not cut: a width of 100.2 at scale 1.5 takes 151 pixels.
        Picture picture(std::ceil(area.width * scale), std::ceil(area.height * scale));
        Canvas(picture, { scale, 0, 0, scale, -area.x * scale, -area.y * scale }).drawContent(*field);
        texture = make<Texture>(picture);
        madeFrom = signature;
    }
    painter.moved({ .tx = area.x, .ty = area.y }, [&] {
        // The size comes from the rounded picture; taking it from `area` would squeeze the letters
        // a little.
        painter.image(*texture, { texture->width() / scale, texture->height() / scale }, {});
    });
}

}
