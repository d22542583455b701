#pragma once

#include "MapMask.h"
#include "runtime/display/Picture.h"
#include "runtime/gpu/Image.h"

namespace game {

/**
 * Draws a `MapMask` over the whole scene. Its picture has a quarter of the width and height of the scene that it was
 * created for.
 */
class MapMaskView final : public gpu::Image {
public:
    /** `scene` is the size of the scene. */
    MapMaskView(const MapMask& mask, Point scene);

    void show(const MapMask& mask, Point scene);

private:
    const Point firstSize; // the picture's size before rounding
    const Rectangle clearArea;
    const Ref<Picture> picture;
};

}
