#pragma once

#include "game.h"
#include "runtime/data/Value.h"
#include "runtime/gpu/Texture.h"

#include <map>

namespace game {

/** The content of a resource file, shared by all objects that use it. */
class BaseResClass : public Object {
public:
    /** Called with the resource's name when it is ready. */
    using Ready = Handler<const std::string&>;

    /** Takes ownership of the data and prepares it within this call. Subclasses add their own preparation. */
    virtual void overWriteParam(const std::string& name, const Value& data, const Ready& ready);
    virtual void Release();

    /** Each entry of the file by its name; its "data" is ready for use. */
    const Value& getResClassData() const { return inPutData; }
    /** The texture in the entry "textureData" + number, or null. */
    Ref<gpu::Texture> getTexture(int number = 0) const;
    /** That texture's pictures by name (see `createTextureList`). The result is cached. */
    Value getTextureList(int number = 0);

protected:
    void BaseResClassOverWriteParam(
        const std::string& name, const Value& data, const Ready& ready, bool callBackNow = true);
    /** Calls the `Ready` callback, at most once. */
    void CallBackFun();

private:
    std::string className; // the resource's name
    Value inPutData;
    std::map<int, Value> textureLists;
    Ready callBack;
};

}
