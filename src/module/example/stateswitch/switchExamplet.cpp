/*
 * Adds type to the properties inherited from ISwitch, in a table built once, on the first call.
 */
#include "switchExamplet.h"

#include "runtime/core/PropertyTable.h"

namespace game {

const PropertyTable& switchExamplet::properties() const
{
    static const PropertyTable table(ISwitch::properties(), { { "type", &switchExamplet::type } });
    return table;
}

}
