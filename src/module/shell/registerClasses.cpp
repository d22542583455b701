#include "module/registerModules.h"

#include "command/CmdStartModule.h"

#include "runtime/App.h"

namespace game {

void classesOf::shell()
{
    auto& classes = app().classes;
    classes.add<CmdStartModule>("module.shell.command.CmdStartModule");
}

}
