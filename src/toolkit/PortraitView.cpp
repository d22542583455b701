/*
 * Shows one loaded picture at a time, and drops the pending request before it makes another.
 */
#include "PortraitView.h"

namespace game {

PortraitView::PortraitView(const Rectangle& area)
    : size { area.width, area.height }
{
    x = area.x;
    y = area.y;
}

void PortraitView::show(const std::string& path)
{
    // Without a picture the same path is requested again, so a failed load can be retried.
    if (picture && path == shownPath)
        return;
    shownPath = path;
    picture = nullptr;
    loads->drop();
    loads->load(path, handler(this, &PortraitView::onArrival));
}

void PortraitView::onArrival(const Ref<Picture>& loaded)
{
    picture = loaded;
    setWidth(size.x);
    setHeight(size.y);
}

}
