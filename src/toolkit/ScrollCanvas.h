#pragma once

#include "IOSScrollArea.h"
#include "TapCanvas.h"

namespace game {

/** A canvas that scrolls behind a window. */
class ScrollCanvas final : public Sprite {
public:
    explicit ScrollCanvas(const Rectangle& window, int direction = IOSScrollArea::VERTICAL);

    /** Begins an empty page, at least as large as the window, and shows its start. The page's children stay. */
    TapCanvas& reset(Point size = {});
    /** Shows nothing but this text, as long as it is, in lines that end at this width. */
    void showLines(const std::string& markup, const TextFormat& format, Point at, double width);

    const Ref<TapCanvas> page;

private:
    const Point view;
    const Ref<IOSScrollArea> area = make<IOSScrollArea>();
};

}
