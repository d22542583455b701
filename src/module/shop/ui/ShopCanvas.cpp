/*
 * Paints the shop's elements into one shared picture and keeps, under each key, the pixels that a
 * painting covered. Several elements may share a key, and erasing it takes them all away by
 * putting those pixels back. A further draw under a key adds to it instead of replacing it, so a
 * key has to be erased before it is redrawn.
 */
#include "ShopCanvas.h"

#include "toolkit/MainFont.h"

namespace game {

ShopCanvas::ShopCanvas(Point size)
    : TapCanvas(size)
    , size(size)
{
}

Rectangle ShopCanvas::draw(const std::string& key, const Ref<DisplayObject>& source, Point at, bool isDimmed)
{
    const auto tint = isDimmed ? ColorTransform { 0.5, 0.5, 0.5 } : ColorTransform {};
    return keep(
        key, BaseFun::drawInto(picture(), source, { at.x, at.y }, { .colorTransform = tint, .keepsBackground = true }));
}

Rectangle ShopCanvas::draw(const std::string& key, const Ref<Picture>& source, Point at)
{
    return keep(key,
        BaseFun::DrawToCanvas(
            picture(), source, static_cast<int>(at.x), static_cast<int>(at.y), 1, 1, { .keepsBackground = true }));
}

void ShopCanvas::drawFigure(const std::string& key, const std::string& digits, const Rectangle& box, bool isCentred)
{
    auto figure = digits;
    std::ranges::replace_if(
        figure, [](char letter) { return letter < '0' || letter > '9'; }, ' ');
    const auto text = BaseFun::createStrCacheBmd(
        figure, { .font = ConstInfo::font_Tahoma.fontName, .size = 20, .color = 0xFFFFFF });
    if (text)
        draw(key, text,
            { box.x + (isCentred ? half(box.width - text->width) : 0), box.y + half(box.height - text->height) });
}

Rectangle ShopCanvas::keep(const std::string& key, const std::optional<BaseFun::Painted>& painted)
{
    return painted ? saveBackBeforeReDrawDict[key].emplace_back(*painted).area : Rectangle();
}

void ShopCanvas::erase(const std::string& key)
{
    // The newest goes first: where elements of one key overlap, the later one has saved pixels of
    // the earlier, which would reappear in any other order.
    for (auto& covered = saveBackBeforeReDrawDict[key]; !covered.empty(); covered.pop_back())
        BaseFun::uncover(picture(), covered.back());
}

}
