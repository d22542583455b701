#pragma once

#include "MaskAreaItem.h"
#include "runtime/display/Shape.h"

namespace game {

/** Draws what dims the map but for some bright places. */
class MapMask final : public Object {
public:
    MapMask(int stageW, int stageH, std::uint32_t backColor = 0, double alpha = 0.5);

    // The size of what is dimmed, in units of the scene.
    int stageW;
    int stageH;

    /** Takes the place of an item with the same id. */
    void addItem(const std::string& type, int x, int y, int w, int h, const std::string& id);
    /** The drawing shows it at the next `refresh`. */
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
