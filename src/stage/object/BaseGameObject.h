#pragma once

#include "BaseObject.h"

namespace game {

/**
 * Base of the objects that the engine creates by name: fighters, scenes, masks, appendants and effects. By default they
 * take no touches.
 */
class BaseGameObject : public BaseObject {
public:
    /**
     * Initialises a newly created object, which can already be found by its tag. The meaning of `param` depends on the
     * class. An object whose initialisation fails clears itself.
     */
    virtual void ObjectOverWriteParam(
        const std::string& tag, const std::string& objectName, BDisplayObject* parent, const Value& param)
        = 0;

    /** The step of initialisation after `overWriteParam`. */
    virtual void BaseGameObjectOverWriteParam();

    /** Also removes the object from the registry, which frees its tag. */
    void Release() override;

    /** The resource that the object is drawn from. */
    virtual void setResClassName(const std::string& name) { resClassName = name; }
    virtual const std::string& getResClassName() const { return resClassName; }

protected:
    double gameWidth = 0;
    double gameHeight = 0;
    double gameObjectScale = 1;

private:
    std::string resClassName;
};

}
