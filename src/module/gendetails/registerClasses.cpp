/*
 * Registers the detail screen's window, command and proxy under their dotted module names, the
 * window through `addSingle`.
 */
#include "command/CmdGenDetails.h"
#include "proxy/ProxyGenDetails.h"
#include "ui/genDetails.h"

namespace game::classesOf {

void gendetails()
{
    auto& classes = app().classes;
    classes.addSingle<genDetails>("module.gendetails.ui.genDetails");
    classes.add<CmdGenDetails>("module.gendetails.command.CmdGenDetails");
    classes.add<ProxyGenDetails>("module.gendetails.proxy.ProxyGenDetails");
}

}
