/*
 * A pooled sprite: `Release` detaches and empties it, and `overWriteParam` resets position and
 * scale for the next use.
 */
#include "GpuContainerDisplay.h"

#include "stage/ObjectPool.h"

namespace game {

void GpuContainerDisplay::overWriteParam(const std::string& tag)
{
    this->tag = tag;
    x = y = 0;
    scaleX = scaleY = 1;
}

void GpuContainerDisplay::Release()
{
    removeFromParent();
    removeAll();
    ObjectPool::ReturnObject(Ref<GpuContainerDisplay>(this));
}

}
