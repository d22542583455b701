/*
 * Enters the module's screen and command under their path names, the screen as a single instance.
 */
#include "command/CmdAssignedAttribute.h"
#include "ui/assignedAttribute.h"

namespace game::classesOf {

void allocatedproperty()
{
    auto& classes = app().classes;
    classes.addSingle<game::assignedAttribute>("module.allocatedproperty.ui.assignedAttribute");
    classes.add<CmdAssignedAttribute>("module.allocatedproperty.command.CmdAssignedAttribute");
}

}
