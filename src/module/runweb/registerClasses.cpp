#include "module/registerModules.h"

#include "command/CmdRunweb.h"
#include "ui/CRunWeb.h"

namespace game {

void classesOf::runweb()
{
    auto& classes = app().classes;
    classes.addSingle<CRunWeb>("module.runweb.ui.CRunWeb");
    classes.add<CmdRunweb>("module.runweb.command.CmdRunweb");
}

}
