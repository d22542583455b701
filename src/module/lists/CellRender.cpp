/*
 * Provides the text pictures and the painting helpers for list cells. A cell paints straight into
 * the page's shared picture, so its helpers add the cell's own x and y and must erase old content
 * themselves. drawText builds its picture with legibleText, clears a strip through clear, and then
 * draws the text into it.
 */
#include "CellRender.h"

#include "app/ConstInfo.h"
#include "runtime/display/GlowFilter.h"
#include "runtime/text/Markup.h"
#include "services/Drawing.h"
#include "toolkit/FittedText.h"
#include "toolkit/StageCover.h"
#include "toolkit/UIMakerFunction.h"

namespace game {

Ref<Picture> outlinedText(const std::string& plain, const TextFormat& format)
{
    return BaseFun::createStrCacheBmd(escaped(plain), format, { UIMakerFunction::TextGlowfilter });
}

Ref<Picture> legibleText(const std::string& markup, const TextFormat& format)
{
    const auto green = format.color >> 8 & 0xFF; // the channel that gives a colour most of its brightness
    if (green >= 0x70)
        return BaseFun::createStrCacheBmd(markup, format);
    // Raises each channel to at least 0x90: red 0xFF0000 gets the outline 0xFF9090.
    const auto lighter = format.color | 0x909090;
    return BaseFun::createStrCacheBmd(markup, format, { make<GlowFilter>(lighter, 2, 2) });
}

void CellRender::clear(Picture& canvas, const Rectangle& area) const
{
    // A transparent page must be cleared to nothing, or the row art beneath it would be hidden.
    const auto back = canvas.transparent ? 0 : opaqueBackground();
    canvas.fill({ x + area.x, y + area.y, area.width, area.height }, back);
}

void CellRender::drawText(Picture& canvas, const std::string& markup, const TextFormat& format, double opacity) const
{
    const auto text = legibleText(markup, format);
    const double height = std::max<double>(text->height, format.size + 8); // an empty text must clear the old one too
    clear(canvas, { 0, double(half(H - height)), double(W), height });
    const double scale = scaleToFit(text->width, W);
    // A text 60 wide in a cell of 100 starts 20 from the left; a wider one starts at the edge.
    const double left = x + half(W - std::min(W, text->width));
    canvas.draw(*text, { .a = scale, .d = scale, .tx = left, .ty = double(y + half(H - text->height * scale)) },
        { .colorTransform = { .alphaMultiplier = opacity },
            .clip = Rectangle { double(x), double(y), double(W), double(H) } });
}

}
