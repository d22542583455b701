/*
 * Resets a pooled node for its next use, and at the end strips it of listeners and parent and
 * hands it back.
 */
#include "BDisplayObject.h"

#include "ObjectPool.h"

namespace game {

void BDisplayObject::BDisplayObjectoverWriteParam(const std::string& name, BDisplayObject* parent)
{
    this->name = name;
    _thisPointer = this;
    _parent = parent;
    coord = baseCoord = {};
    scaleX = scaleY = alpha = 1;
    rotation = 0;
    visible = true;
    blendMode.clear();
    imageData = nullptr;
    mouseEnabled = mouseChildren = true;
}

void BDisplayObject::Release()
{
    removeEventListeners();
    _parent = nullptr;
    _thisPointer = nullptr;
    // Comes last, because the pool may give the node out again afterwards.
    ObjectPool::ReturnObject(Ref<Object>(this));
}

void BDisplayObject::setScale(double x, double y, double z)
{
    scaleX = x;
    scaleY = y;
    scaleZ = z;
}

}
