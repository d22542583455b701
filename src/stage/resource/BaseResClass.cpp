/*
 * Keeps the entries of one unpacked resource file and serves textures from them. `overWriteParam`
 * stores name, data and callback, then reports readiness; a subclass can pass `callBackNow` as
 * false and call `CallBackFun` after its own preparation. `Release` undoes all of it and returns
 * the object to the pool.
 */
#include "BaseResClass.h"

#include "stage/ObjectPool.h"
#include "stage/PlayerBaseFun.h"
#include "stage/Releaser.h"

namespace game {

void BaseResClass::overWriteParam(const std::string& name, const Value& data, const Ready& ready)
{
    BaseResClassOverWriteParam(name, data, ready);
}

void BaseResClass::BaseResClassOverWriteParam(
    const std::string& name, const Value& data, const Ready& ready, bool callBackNow)
{
    className = name;
    inPutData = data;
    callBack = ready;
    if (callBackNow)
        CallBackFun();
}

void BaseResClass::CallBackFun()
{
    const auto name = className; // a copy: the callback may release this object
    // The member is emptied before the call, so a callback that sets a new one doesn't lose it.
    std::exchange(callBack, {})(name);
}

Ref<gpu::Texture> BaseResClass::getTexture(int number) const
{
    return Ref(inPutData["textureData" + std::to_string(number)]["data"].as<gpu::Texture>());
}

Value BaseResClass::getTextureList(int number)
{
    if (const auto known = textureLists.find(number); known != textureLists.end())
        return known->second;
    const auto texture = getTexture(number);
    // A missing texture isn't cached, so a later call looks for it again.
    if (!texture)
        return {};
    const auto description = inPutData["textureXml" + std::to_string(number)]["data"];
    return textureLists[number] = PlayerBaseFun::createTextureList(texture, description.text());
}

void BaseResClass::Release()
{
    for (const auto& [number, textures] : std::exchange(textureLists, {}))
        Releaser::ReleaseData(textures);
    Releaser::ReleaseData(std::exchange(inPutData, {}));
    className.clear();
    callBack = {};
    ObjectPool::ReturnObject(Ref(this));
}

}
