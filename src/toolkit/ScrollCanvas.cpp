/*
 * Joins a canvas and a scroll area: the canvas holds the content, and each new page size goes to
 * both, so that the scrolling range follows the page.
 */
#include "ScrollCanvas.h"

#include "services/Drawing.h"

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
    // With a window of 300 by 200, a page of 300 by 50 becomes 300 by 200, and the default size of
    // zero gives exactly the window.
    size = { std::max(size.x, view.x), std::max(size.y, view.y) };
    page->reset(size);
    area->setItemSize(0, 0, static_cast<int>(size.x), static_cast<int>(size.y));
    return *page;
}

void ScrollCanvas::showLines(const std::string& markup, const TextFormat& format, Point at, double width)
{
    const auto picture = BaseFun::createStrCacheBmd(markup, format, {}, width);
    reset({ 0, at.y + picture->height }).paintPicture(picture, { at.x, at.y });
}

}
