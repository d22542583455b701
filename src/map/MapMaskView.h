#pragma once

#include "MapMask.h"
#include "runtime/display/Picture.h"
#include "runtime/gpu/Image.h"

namespace game {

/** Lays a mask over the whole scene, from a picture of a quarter of the first scene's size. */
class MapMaskView final : public gpu::Image {
public:
    /** Sizes are those of the scene. */
    MapMaskView(const MapMask& mask, Point scene);

    void show(const MapMask& mask, Point scene);

private:
    const Point firstSize; // of the picture, before it is cut to whole pixels
    const Rectangle clearArea;
    const Ref<Picture> picture;
};

}
