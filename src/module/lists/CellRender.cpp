#include "CellRender.h"

#include "app/ConstInfo.h"
#include "services/Drawing.h"
#include "toolkit/StageCover.h"

namespace game {

void CellRender::clear(Picture& canvas, const Rectangle& area) const
{
    const auto back = canvas.transparent ? 0 : opaqueBackground();
    canvas.fill({ x + area.x, y + area.y, area.width, area.height }, back);
}

void CellRender::drawText(Picture& canvas, const std::string& markup, const TextFormat& format, double opacity) const
{
    const auto text = BaseFun::createStrCacheBmd(markup, format);
    const double height = std::max<double>(text->height, format.size + 8); // an empty text must clear the old one too
    clear(canvas, { 0, double(half(H - height)), double(W), height });
    constexpr double narrowest = 0.7; // a text that is still too wide is cut at its end
    const double narrowing = std::clamp(double(W) / text->width, narrowest, 1.0);
    const double left = x + half(W - std::min(W, text->width));
    canvas.draw(*text, { .a = narrowing, .tx = left, .ty = double(y + half(H - text->height)) },
        { .colorTransform = { .alphaMultiplier = opacity },
            .clip = Rectangle { double(x), double(y), double(W), double(H) } });
}

}
