#pragma once

#include "game.h"
#include "runtime/Sprite.h"

/** Takes display objects out of the tree, when there are any. */
namespace game::DisplayUtils {

inline void removeAll(const Ref<Sprite>& container)
{
    if (container)
        container->removeAll();
}

inline void removeFromParent(const Ref<DisplayObject>& object)
{
    if (object)
        object->removeFromParent();
}

}
