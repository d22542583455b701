/*
 * Ties an object to its resource: `takeResource` sets up the base object, fetches the resource and
 * copies its data entry, and the texture getters then read from that resource until `Release`
 * drops it.
 */
#include "ResourceObject.h"

#include "stage/BasePlayer.h"
#include "stage/PlayerBaseFun.h"
#include "stage/display/BSingleton.h"

namespace game {

BasePlayer& theEngine() { return *BSingleton::getInstance().player; }

bool ResourceObject::takeResource(
    const Family& family, const std::string& tag, const std::string& name, BDisplayObject* parent)
{
    overWriteParam(tag, name, parent, family.classTag);
    BaseGameObjectOverWriteParam();
    setWeightiness(0); // an object from the pool still has its old weight
    resPointer = theEngine().getObjectResData(name);
    if (!resPointer) {
        ErrorReportClass::ReportError(family.notPrepared, name);
        // The object is already released when false is returned, so the caller must stop
        // initialising it.
        clearSelf();
        return false;
    }
    // A copy, so that changes by one object don't reach others using the same resource.
    objectData = PlayerBaseFun::CopyObject(resPointer->getResClassData()[family.dataEntry]["data"]);
    return true;
}

void ResourceObject::Release()
{
    resPointer = nullptr;
    objectData = {};
    BaseGameObject::Release();
}

Ref<gpu::Texture> ResourceObject::getTexture(int number) const
{
    return resPointer ? resPointer->getTexture(number) : nullptr;
}

Ref<gpu::Texture> ResourceObject::getPicture(const Value& name, int number) const
{
    return resPointer ? Ref(resPointer->getTextureList(number)[name].as<gpu::Texture>()) : nullptr;
}

}
