/*
 * Enters the module's screen, command and proxy in the application's class table under their
 * dotted names, the screen as a single.
 */
#include "command/CmdAdvise.h"
#include "proxy/ProxyAdvise.h"
#include "ui/SliceAdviser.h"

namespace game::classesOf {

void sliceadviser()
{
    auto& classes = app().classes;
    classes.addSingle<SliceAdviser>("module.sliceadviser.ui.SliceAdviser");
    classes.add<CmdAdvise>("module.sliceadviser.command.CmdAdvise");
    classes.add<ProxyAdvise>("module.sliceadviser.proxy.ProxyAdvise");
}

}
