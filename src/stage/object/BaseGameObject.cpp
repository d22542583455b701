/*
 * Gives objects their default size, scale and touch settings, and takes them out of the player's
 * registry on release.
 */
#include "BaseGameObject.h"

#include "stage/BasePlayer.h"
#include "stage/display/BSingleton.h"

namespace game {

void BaseGameObject::BaseGameObjectOverWriteParam()
{
    const auto size = BSingleton::getInstance().player->getGameUISize();
    gameWidth = size.x;
    gameHeight = size.y;
    gameObjectScale = 1;
    setScale(1, 1, 1);
    mouseEnabled = mouseChildren = false;
}

void BaseGameObject::Release()
{
    // Keeps the object alive until the end, even if forget drops the last other reference.
    const Ref<BaseGameObject> held(this);
    BaseObject::Release();
    BSingleton::getInstance().player->forget(*this);
}

}
