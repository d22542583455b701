/*
 * Repaints one picture in place for each message, so a bitmap that shares it shows the new text
 * too.
 */
#include "tipBitmapData.h"

#include "services/Drawing.h"

namespace game {

namespace {

constexpr int margin = 10; // at each side

}

tipBitmapData::tipBitmapData(const Ref<DisplayObject>& back, const TextFormat& format, int width, int height,
    bool transparent, std::uint32_t fill)
    : Bitmap(make<Picture>(width, height, transparent, fill))
    , back(back)
    , format(format)
    , fill(fill)
{
}

void tipBitmapData::showMsg(const std::string& text)
{
    const double width = picture->width, height = picture->height;
    picture->fill({ 0, 0, width, height }, fill);
    BaseFun::drawInto(picture, back, { 0, 0, width, height });
    // The margin is taken off at both sides: a width of 200 leaves 180, starting at 10.
    BaseFun::DrawStrToCanvas(
        picture, text, format, margin, 0, { .alignY = 0, .width = width - 2 * margin, .height = height });
}

}
