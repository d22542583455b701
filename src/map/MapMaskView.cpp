/*
 * Renders the mask's shape into a small picture and stretches it over the scene. Multiplying
 * leaves the ground under white spots unchanged and darkens the rest.
 */
#include "MapMaskView.h"

#include "runtime/display/Canvas.h"

namespace game {

namespace {

constexpr double pixels = 0.25; // picture pixels per scene unit

}

MapMaskView::MapMaskView(const MapMask& mask, Point scene)
    : firstSize { scene.x * pixels, scene.y * pixels }
    , clearArea { 0, 0, double(mask.stageW), double(mask.stageH) }
    , picture(make<Picture>(firstSize.x, firstSize.y))
{
    touchable = false;
    blendMode = gpu::BlendMode::multiply;
    size = { double(picture->width), double(picture->height) };
}

void MapMaskView::show(const MapMask& mask, Point scene)
{
    picture->fill(clearArea, 0x00FFFFFF);
    // The picture keeps its size when the scene changes: made for width 2000, it draws width 4000
    // at 0.125 and is shown at scale 8.
    Canvas(*picture, { .a = firstSize.x / scene.x, .d = firstSize.y / scene.y }).drawContent(*mask.shape());
    texture = make<gpu::Texture>(*picture);
    scaleX = scene.x / size.x;
    scaleY = scene.y / size.y;
    visible = true;
}

}
