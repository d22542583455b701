#include "ScrollCanvas.h"

namespace game {

ScrollCanvas::ScrollCanvas(const Rectangle& window, int direction)
    : page(make<TapCanvas>(Point { window.width, window.height }))
    , view { window.width, window.height }
{
    x = window.x;
    y = window.y;
    add(page);
    add(area);
    area->setUp(direction, page, view, view);
}

TapCanvas& ScrollCanvas::reset(Point size)
{
    size = { std::max(size.x, view.x), std::max(size.y, view.y) };
    page->reset(size);
    area->setItemSize(0, 0, static_cast<int>(size.x), static_cast<int>(size.y));
    return *page;
}

}
