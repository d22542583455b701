#pragma once

#include "MaskAreaItem.h"
#include "runtime/display/Shape.h"

namespace game {

/** Draws the shape that dims the map, with a bright spot for each item. */
class MapMask final : public Object {
public:
    MapMask(int stageW, int stageH, std::uint32_t backColor = 0, double alpha = 0.5);

    // The size of the dimmed area, in scene units.
    int stageW;
    int stageH;

    /** Replaces any item with the same id. */
    void addItem(const std::string& type, int x, int y, int w, int h, const std::string& id);
    /** Takes effect at the next `refresh`. */
    void clear() { items.clear(); }
    void refresh();

    const Ref<Shape>& shape() const { return drawing; }

private:
    const std::uint32_t backColor;
    const double alpha;
    std::vector<MaskAreaItem> items;
    Ref<Shape> drawing = make<Shape>();
};

}
