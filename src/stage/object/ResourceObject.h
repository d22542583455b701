#pragma once

#include "BaseGameObject.h"
#include "stage/resource/BaseResClass.h"

namespace game {

class BasePlayer;

/** The running engine. */
BasePlayer& theEngine();

/** An object that is drawn from a resource file. */
class ResourceObject : public BaseGameObject {
public:
    void Release() override;

protected:
    struct Family {
        const char* classTag;
        const char* dataEntry; // the name of the data entry in the resource file
        int notPrepared; // the error code for a missing resource
    };

    /** The first steps of initialisation. If the resource is missing, clears the object and returns false. */
    bool takeResource(const Family& family, const std::string& tag, const std::string& name, BDisplayObject* parent);
    /** Same as clearing the object's tag. The running step keeps the object alive until it returns. */
    void clearSelf() { Release(); }

    // Both return textures that the resource owns, or null if it has no such texture.

    /** The whole texture with this number. */
    Ref<gpu::Texture> getTexture(int number = 0) const;
    /** One picture of the atlas with this number. */
    Ref<gpu::Texture> getPicture(const Value& name, int number = 0) const;

    Ref<BaseResClass> resPointer;
    Value objectData; // the object's own copy of its family's data entry
};

}
