/*
 * Ties a display to the weight and level that place it. `getWeightiness` refreshes the stored
 * weight from the node, unless there is none or the weight was fixed.
 */
#include "ViewDisplayClass.h"

#include "stage/ObjectPool.h"

namespace game {

void ViewDisplayClass::overWriteParam(
    const std::string& tag, const Ref<Object>& baseObject, const Ref<gpu::Node>& display)
{
    _tag = tag;
    _baseObject = baseObject;
    // Null if the object is of another type. `_baseObject` keeps the node alive for this raw
    // pointer.
    _node = dynamic_cast<BDisplayObjectContainer*>(baseObject.get());
    _display = display;
    _weightLev = unplaced;
    caseSDisplay = false;
}

void ViewDisplayClass::Release()
{
    _tag = "";
    _baseObject = nullptr;
    _node = nullptr;
    _display = nullptr;
    caseSDisplay = false;
    ObjectPool::ReturnObject(Ref<ViewDisplayClass>(this));
}

void ViewDisplayClass::setStaticWeight(double weight)
{
    caseSDisplay = true;
    _weight = weight;
}

double ViewDisplayClass::getWeightiness()
{
    if (node())
        _weight = _node->getWeightiness();
    return _weight;
}

}
