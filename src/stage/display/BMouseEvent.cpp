/*
 * Gives a touch event the name and local point of the node that is handling it, and formats the
 * event as text. The local points must have been set with setNewLocalPoint beforehand.
 */
#include "BMouseEvent.h"

#include "BDisplayObjectContainer.h"

namespace game {

namespace {

std::string nameOf(const Ref<BEventDispatcher>& node)
{
    const auto* object = dynamic_cast<const BDisplayObject*>(node.get());
    return object ? object->name : "";
}

}

void BMouseEvent::reSetEventData(BEventDispatcher& node)
{
    const auto* object = dynamic_cast<const BDisplayObjectContainer*>(&node);
    // A node of another type leaves the previous node's values in place.
    if (!object)
        return;
    const auto at = object->getLocalPoint();
    _mLocalX = at.x;
    _mLocalY = at.y;
    _targetName = object->name;
}

std::string BMouseEvent::toString() const
{
    return formatString("[BMouseEvent type=\"{0}\" bubbles={1} stageX={2} stageY={3} target=\"{4}\" localX={5} "
                        "localY={6} targetName=\"{7}\" currentTarget=\"{8}\"]",
        { type(), bubbles(), stageX, stageY, nameOf(target()), localX(), localY(), targetName(),
            nameOf(currentTarget()) });
}

}
