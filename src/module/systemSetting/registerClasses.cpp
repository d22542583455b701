#include "command/SystemSetCommand.h"
#include "ui/SystemSetting.h"

namespace game::classesOf {

void systemSetting()
{
    auto& classes = app().classes;
    classes.addSingle<SystemSetting>("module.systemSetting.ui.SystemSetting");
    classes.add<SystemSetCommand>("module.systemSetting.command.SystemSetCommand");
}

}
