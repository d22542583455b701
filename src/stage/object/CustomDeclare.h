#pragma once

#include "runtime/core/App.h"
#include "stage/resource/BPAllocClass.h"

namespace game {

/** Its constructor adds the classes of all engine objects to the class table. */
class CustomDeclare final {
public:
    CustomDeclare();
};

/** Registers the class for objects of this name, unless the name is already registered. */
template <class Class> void declareObjectClass(std::string_view objectName)
{
    if (const auto path = BPAllocClass::getObjectClassPath(objectName); !app().classes.has(path))
        app().classes.add<Class>(path);
}

}
