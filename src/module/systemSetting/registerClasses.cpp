#include "module/registerModules.h"

#include "command/SystemSetCommand.h"
#include "ui/SystemSetting.h"

namespace game {

void classesOf::systemSetting()
{
    auto& classes = app().classes;
    classes.addSingle<SystemSetting>("module.systemSetting.ui.SystemSetting");
    classes.add<SystemSetCommand>("module.systemSetting.command.SystemSetCommand");
}

}
