#pragma once

#include "module/shop/configure/ShopLayout.h"
#include "services/Drawing.h"
#include "toolkit/TapCanvas.h"

namespace game {

/** The picture on which the whole shop is painted. An element is erased by restoring the pixels beneath it. */
class ShopCanvas final : public TapCanvas {
public:
    explicit ShopCanvas(Point size);

    Point at(const ShopPlace& place) const { return place.on(size); }

    // Both draw an element, remember it under `key` for `erase`, and return the area that it covers.
    Rectangle draw(const std::string& key, const Ref<DisplayObject>& source, Point at, bool isDimmed = false);
    Rectangle draw(const std::string& key, const Ref<Picture>& source, Point at);
    /** Draws a number, left-aligned or centred in the box. Any character but a digit becomes a space. */
    void drawFigure(const std::string& key, const std::string& digits, const Rectangle& box, bool isCentred);
    void erase(const std::string& key);

    const Point size;

private:
    Rectangle keep(const std::string& key, const std::optional<BaseFun::Painted>& painted);

    std::map<std::string, std::vector<BaseFun::Painted>> saveBackBeforeReDrawDict;
};

}
