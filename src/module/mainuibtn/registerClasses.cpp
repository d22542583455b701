#include "module/registerModules.h"

#include "command/CmdMainUi.h"
#include "proxy/ProxyMainUiBtn.h"
#include "ui/MainUIBtn.h"

namespace game {

void classesOf::mainuibtn()
{
    auto& classes = app().classes;
    classes.addSingle<MainUIBtn>("module.mainuibtn.ui.MainUIBtn");
    classes.add<CmdMainUi>("module.mainuibtn.command.CmdMainUi");
    classes.add<ProxyMainUiBtn>("module.mainuibtn.proxy.ProxyMainUiBtn");
}

}
