#pragma once

#include "module/shop/configure/ShopLayout.h"
#include "services/Drawing.h"
#include "toolkit/TapCanvas.h"

namespace game {

/** The shop's one picture. An element is erased by putting back the pixels that it has covered. */
class ShopCanvas final : public TapCanvas {
public:
    explicit ShopCanvas(Point size);

    Point at(const ShopPlace& place) const { return place.on(size); }

    // Each adds to what is drawn under the key, and gives what it has covered.
    Rectangle draw(const std::string& key, const Ref<DisplayObject>& source, Point at, bool isDimmed = false);
    Rectangle draw(const std::string& key, const Ref<Picture>& source, Point at);
    /** In digits of one width, on the left of the box or in its middle. */
    void drawFigure(const std::string& key, const std::string& digits, const Rectangle& box, bool isCentred);
    void erase(const std::string& key);

    const Point size;

private:
    Rectangle keep(const std::string& key, const std::optional<BaseFun::Painted>& painted);

    std::map<std::string, std::vector<BaseFun::Painted>> saveBackBeforeReDrawDict;
};

}
