#pragma once

#include "game.h"
#include "runtime/core/App.h"
#include "runtime/display/DisplayObject.h"

/** Creates objects by the full class names that tables give. They throw for an unknown name or the wrong class. */
namespace game::CreateInstance {

template <class Class = DisplayObject> Ref<Class> getObjectByName(const std::string& className)
{
    const auto object = app().classes.get<Class>(className);
    if (!object)
        throw Error("not a class to make here: " + className);
    return object;
}

/** Sets the properties, each by a path [name, ..., value]. Those that the object lacks are skipped. */
void setAttributes(Object& object, const Value& attributes);

template <class Class = DisplayObject>
Ref<Class> createInstanceByObj(const std::string& className, const Value& attributes = {})
{
    const auto object = getObjectByName<Class>(className);
    setAttributes(*object, attributes);
    return object;
}

}
