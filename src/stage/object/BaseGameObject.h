#pragma once

#include "BaseObject.h"

namespace game {

/** What the engine makes by name: fighters, scenes, masks, appendants and effects. No touch hits it by itself. */
class BaseGameObject : public BaseObject {
public:
    /**
     * Sets up what the engine has just made, from what was asked for; the class tells what the parameter is. Later
     * steps find the object by its tag already. One that can't live clears itself.
     */
    virtual void ObjectOverWriteParam(
        const std::string& tag, const std::string& objectName, BDisplayObject* parent, const Value& param)
        = 0;

    /** The step of the set-up after `overWriteParam`. */
    virtual void BaseGameObjectOverWriteParam();

    /** Whoever releases the object, the engine forgets it, and its tag is free. */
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
