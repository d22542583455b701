#include "switchExamplet.h"

#include "runtime/PropertyTable.h"

namespace game {

const PropertyTable& switchExamplet::properties() const
{
    static const PropertyTable table(ISwitch::properties(), { { "type", &switchExamplet::type } });
    return table;
}

}
