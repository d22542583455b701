#pragma once

#include "BaseGameObject.h"
#include "stage/resource/BaseResClass.h"

namespace game {

class BasePlayer;

/** The engine that holds all objects. */
BasePlayer& theEngine();

/** An object that is drawn from a resource file. */
class ResourceObject : public BaseGameObject {
public:
    void Release() override;

protected:
    struct Family {
        const char* classTag;
        const char* dataEntry; // of the resource file
        int notPrepared; // the error
    };

    /** The first steps of the set-up. Without its resource the object is cleared, and the set-up must end. */
    bool takeResource(const Family& family, const std::string& tag, const std::string& name, BDisplayObject* parent);
    /** Ends the object as clearing its tag does. The running step holds it until it returns. */
    void clearSelf() { Release(); }

    // Both belong to the resource, and are empty when it has none such.

    /** The whole texture of that number. */
    Ref<gpu::Texture> getTexture(int number = 0) const;
    /** A picture of the atlas of that number. */
    Ref<gpu::Texture> getPicture(const Value& name, int number = 0) const;

    Ref<BaseResClass> resPointer;
    Value objectData; // the object's own copy of its family's data entry
};

}
