/*
 * Paints a name and a value into boxes on one picture, which has to be created before either text
 * is set. What the last value covered is remembered, so that a new value can be painted without
 * drawing the box again.
 */
#include "PropertyBitmap.h"

#include "MainFont.h"

namespace game {

namespace {

constexpr double valueMargin = 15; // at each side

}

void PropertyBitmap::pBitmapData(bool transparent, std::uint32_t fill, int newValueSize)
{
    if (!(W > 0 && H > 0))
        return;
    picture = make<Picture>(W, H, transparent, fill);
    // The record belongs to the picture just replaced and must not be used to uncover anything on
    // the new one.
    drawnValue.reset();
    if (valueSize == 0)
        valueSize = newValueSize;
    drawBox("C_CountDownBack", W - pVW, pVW);
    drawBox("C_TextFieldBack4", 0, pW);
}

void PropertyBitmap::drawBox(const std::string& className, double x, double width) const
{
    BaseFun::drawInto(picture, BaseFun::GetObjByClassName(className), { x, 0, width, H });
}

void PropertyBitmap::setPropertyName(const std::string& text)
{
    shownName = text;
    BaseFun::DrawStrToCanvas(
        picture, shownName, mainFormat(24, 0xFFEA97), 0, 0, { .alignX = 0, .alignY = 0, .width = pW, .height = H });
}

void PropertyBitmap::setPropertyValue(const std::string& value)
{
    if (drawnValue)
        BaseFun::uncover(picture, *drawnValue);
    // The margin is taken off at both sides: with W 200 and pVW 100, the text starts at 115 and
    // has 70 pixels.
    drawnValue = BaseFun::DrawStrToCanvas(picture, value, mainFormat(valueSize), W - pVW + valueMargin, 0,
        { .alignX = alignx, .alignY = 0, .width = pVW - 2 * valueMargin, .height = H }, { .keepsBackground = true });
}

void PropertyBitmap::release()
{
    picture = nullptr;
    drawnValue.reset();
    shownName.clear();
}

}
