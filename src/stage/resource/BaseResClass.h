#pragma once

#include "game.h"
#include "runtime/data/Value.h"
#include "runtime/gpu/Texture.h"

#include <map>

namespace game {

/** Holds what a resource file has brought, for all objects that use it. */
class BaseResClass : public Object {
public:
    /** Gets the name of the resource that is ready. */
    using Ready = Handler<const std::string&>;

    /** Takes the resource over and makes it ready within this call. Each kind has its own way. */
    virtual void overWriteParam(const std::string& name, const Value& data, const Ready& ready);
    virtual void Release();

    /** Each entry of the file by its name; its "data" is ready for use. */
    const Value& getResClassData() const { return inPutData; }
    /** The entry "textureData" with that number; empty when there is none. */
    Ref<gpu::Texture> getTexture(int number = 0) const;
    /** The pictures of that texture by their names, as `createTextureList` gives them. They are cut once for all. */
    Value getTextureList(int number = 0);

protected:
    void BaseResClassOverWriteParam(
        const std::string& name, const Value& data, const Ready& ready, bool callBackNow = true);
    /** Tells, once, that the resource is ready. */
    void CallBackFun();

private:
    std::string className; // the resource's name
    Value inPutData;
    std::map<int, Value> textureLists;
    Ready callBack;
};

}
