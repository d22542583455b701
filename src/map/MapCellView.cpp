/*
 * Looks up the tile's picture in the ground atlas once, on construction, so the atlas must be set
 * up by then. The creator sets the view's position; the scale goes to the child image.
 */
#include "MapCellView.h"

#include "MapResConfigManager.h"
#include "app/ConstInfo.h"
#include "runtime/core/Log.h"
#include "runtime/gpu/Image.h"

namespace game {

MapCellView::MapCellView(const Ref<MapVo>& vo)
    : vo(vo)
{
    const auto texture = MapResConfigManager::instance().getTextuerWithName(vo->getResName());
    if (!texture) {
        logLine("no picture for the map: " + vo->getResName());
        return;
    }
    // A tile with scale 1.5 gets an image scale of 3 in low quality.
    const double factor = ConstInfo::getInstance().HighQuality() ? 1 : 2; // the small pictures have half the size
    const auto image = make<gpu::Image>(texture);
    image->scaleX = vo->scaleX * factor;
    image->scaleY = vo->scaleY * factor;
    add(image);
}

void MapCellView::dispose()
{
    removeAll();
    removeFromParent();
}

}
