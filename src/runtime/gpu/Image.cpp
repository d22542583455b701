/*
 * Paints a texture stretched to the stored size and signs the same fields, with a single 0 when
 * there is no texture.
 */
#include "Image.h"

#include "Painter.h"

namespace rt::gpu {

void Image::paint(Painter& painter) const
{
    if (texture)
        painter.image(*texture, size, { .color = color, .smoothing = smoothing });
}

void Image::signContent(Signature& signature) const
{
    if (!texture)
        return signature.add(0);
    texture->sign(signature);
    signature.add(size.x);
    signature.add(size.y);
    signature.add(color);
    signature.add(int(smoothing));
}

}
