/*
 * Puts the text flow into a vertical scroll area and passes on taps on its links. Appending or
 * clearing text does not adjust the scrolling, so SetScrollRect has to follow such a change.
 */
#include "ChatRecordView.h"

#include "runtime/display/Bitmap.h"
#include "runtime/display/Picture.h"

namespace game {

ChatRecordView::ChatRecordView(const Rectangle& area, const TextFormat& format)
    : size { area.width, area.height }
{
    x = area.x;
    y = area.y;
    const auto ground = make<Bitmap>(make<Picture>(1, 1)); // transparent; takes drags that begin between two lines
    ground->setWidth(size.x);
    ground->setHeight(size.y);
    add(ground);

    flow->format = format;
    constexpr double margin = 8;
    flow->x = margin;
    flow->setWidth(size.x - margin);
    flow->onLink.add(handler(this, &ChatRecordView::onFlowLink));
    add(flow);
    add(scrollArea);
    scrollArea->setUp(IOSScrollArea::VERTICAL, flow, size, { size.x, size.y + 3 });
}

void ChatRecordView::SetScrollRect()
{
    const double textHeight = flow->textHeight();
    flow->setHeight(textHeight + 30);
    scrollArea->setItemSize(0, 0, static_cast<int>(size.x), static_cast<int>(std::max(textHeight + 30, size.y)));
    // In a view 300 high, a text of 500 is moved to -200, which shows its end; a text of 100 stays
    // at 0.
    scrollArea->setScrollRect(0, static_cast<int>(std::min(0.0, size.y - textHeight)), true);
}

}
