/*
 * Places a node's picture in the GPU tree. The sprite carries position, scale, rotation and
 * filter, while its child `img` carries the texture and the anchor offset, so that the transforms
 * act about the anchor. `Release` empties the sprite for the pool, and `overWriteParam` puts `img`
 * back as the rearmost child.
 */
#include "BaseGpuDisplay.h"

#include "GpuFilter.h"
#include "stage/ObjectPool.h"

#include <numbers>

namespace game {

namespace {

constexpr double ANGLE_ROTATION_COEF = std::numbers::pi / 180;

}

void BaseGpuDisplay::overWriteParam(const std::string& tag)
{
    this->tag = tag;
    filter = nullptr;
    addAt(img, 0);
}

void BaseGpuDisplay::Release()
{
    filter = nullptr;
    removeFromParent();
    removeAll();
    setImageData(nullptr);
    ObjectPool::ReturnObject(Ref<BaseGpuDisplay>(this));
}

// The height is subtracted from y: y 300 with z 50 gives 250.
void BaseGpuDisplay::setCoord(const Coord& coordinate)
{
    x = coordinate.x;
    y = coordinate.y - coordinate.z;
}

void BaseGpuDisplay::setBaseCoord(const Coord& coordinate)
{
    // The picture moves against the anchor: an anchor at (40, 90, 0) puts `img` at (-40, -90).
    img->x = -coordinate.x;
    img->y = coordinate.z - coordinate.y;
}

void BaseGpuDisplay::setImageData(const Ref<gpu::Texture>& texture)
{
    img->texture = texture;
    img->takeSize();
}

void BaseGpuDisplay::setScale(double x, double y, double)
{
    scaleX = x;
    scaleY = y;
}

// Truncation is towards zero: -30.7 becomes -30 before the conversion to radians.
void BaseGpuDisplay::setRotation(double degrees) { rotation = std::trunc(degrees) * ANGLE_ROTATION_COEF; }

void BaseGpuDisplay::setFilter(const std::string& name, const std::optional<AdjustColor>& colors)
{
    filter = GpuFilter::getGpuFilter(name, colors);
}

void BaseGpuDisplay::setSkew(double xDegrees, double yDegrees)
{
    skewX = xDegrees * ANGLE_ROTATION_COEF;
    skewY = yDegrees * ANGLE_ROTATION_COEF;
}

}
