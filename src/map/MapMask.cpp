/*
 * Keeps a list of bright spots and redraws the shape from it on `refresh`: first the dark
 * rectangle, then the ellipses over it.
 */
#include "MapMask.h"

namespace game {

MapMask::MapMask(int stageW, int stageH, std::uint32_t backColor, double alpha)
    : stageW(stageW)
    , stageH(stageH)
    , backColor(backColor)
    , alpha(alpha)
{
}

void MapMask::addItem(const std::string& type, int x, int y, int w, int h, const std::string& id)
{
    auto item = std::ranges::find(items, id, &MaskAreaItem::id);
    if (item == items.end())
        item = items.emplace(items.end());
    *item = { type, x, y, w, h, id };
}

void MapMask::refresh()
{
    drawing->clear();
    drawing->setFill({ backColor, alpha });
    drawing->addRectangle({ 0, 0, double(stageW), double(stageH) });
    drawing->setFill(0xFFFFFF);
    // Each ellipse fills the lower half of its box, 10 units narrower: the box 100, 200, 110, 80
    // gives 100, 240, 100, 40.
    for (const auto& item : items) // a flat ellipse around the city's base
        drawing->addEllipse({ double(item.x), item.y + item.h * 0.5, item.w - 10., item.h * 0.5 });
}

}
