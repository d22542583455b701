/*
 * Registers the prayer screen as a single instance, and its command and proxy as classes, each
 * under its path.
 */
#include "command/CmdAskforGod.h"
#include "proxy/ProxyAskforGod.h"
#include "ui/CAskforGod.h"

namespace game::classesOf {

void askforGod()
{
    auto& classes = app().classes;
    classes.addSingle<game::CAskforGod>("module.askforGod.ui.CAskforGod");
    classes.add<CmdAskforGod>("module.askforGod.command.CmdAskforGod");
    classes.add<ProxyAskforGod>("module.askforGod.proxy.ProxyAskforGod");
}

}
