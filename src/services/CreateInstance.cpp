/*
 * Checks the first name of each path against the object's property table before ObjectNodeHandle
 * gets the whole path.
 */
#include "CreateInstance.h"

#include "ObjectNodeHandle.h"
#include "runtime/core/PropertyTable.h"

namespace game::CreateInstance {

void setAttributes(Object& object, const Value& attributes)
{
    for (const auto& path : attributes.items())
        if (object.properties().find(path[0].toText()))
            ObjectNodeHandle::setAttributeValue(object, path);
}

}
