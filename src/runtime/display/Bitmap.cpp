/*
 * Shows a picture at its own size from the origin. Without one, or with a freed one, the bounds
 * are empty; the picture's version goes into the signature.
 */
#include "Bitmap.h"

#include "Canvas.h"
#include "Picture.h"

namespace rt {

Bitmap::Bitmap(const Ref<Picture>& picture)
    : picture(picture)
{
    mouseEnabled = false;
}

Rectangle Bitmap::bounds() const
{
    return picture && !picture->isFree() ? Rectangle { 0, 0, double(picture->width), double(picture->height) }
                                         : Rectangle();
}

void Bitmap::paint(Canvas& canvas) const
{
    if (picture)
        canvas.drawPicture(*picture);
}

void Bitmap::signContent(Signature& signature) const { signature.add(picture ? picture->version() : 0); }

}
