#pragma once

#include "runtime/core/App.h"
#include "stage/resource/BPAllocClass.h"

namespace game {

/** Sees to it that the classes of scenes, masks, appendants and effects are found by their full names. */
class CustomDeclare final {
public:
    CustomDeclare();
};

/** Objects of this name are of that class, unless the name has one already. */
template <class Class> void declareObjectClass(std::string_view objectName)
{
    if (const auto path = BPAllocClass::getObjectClassPath(objectName); !app().classes.has(path))
        app().classes.add<Class>(path);
}

}
