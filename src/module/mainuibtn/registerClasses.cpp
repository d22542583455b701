/*
 * Registers the menu bar's view, command and proxy under their path names, the view alone through
 * `addSingle`.
 */
#include "command/CmdMainUi.h"
#include "proxy/ProxyMainUiBtn.h"
#include "ui/MainUIBtn.h"

namespace game::classesOf {

void mainuibtn()
{
    auto& classes = app().classes;
    classes.addSingle<MainUIBtn>("module.mainuibtn.ui.MainUIBtn");
    classes.add<CmdMainUi>("module.mainuibtn.command.CmdMainUi");
    classes.add<ProxyMainUiBtn>("module.mainuibtn.proxy.ProxyMainUiBtn");
}

}
