#include "MapMaskView.h"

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
    picture->draw(*mask.shape(), Matrix { firstSize.x / scene.x, 0, 0, firstSize.y / scene.y, 0, 0 });
    texture = make<gpu::Texture>(*picture);
    scaleX = scene.x / size.x;
    scaleY = scene.y / size.y;
    visible = true;
}

}
