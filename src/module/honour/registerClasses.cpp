/*
 * Registers the honour screen through addSingle, and its command and proxy through add, under
 * their dotted names.
 */
#include "command/CmdHonour.h"
#include "proxy/proxyHonour.h"
#include "ui/CHonour.h"

namespace game::classesOf {

void honour()
{
    auto& classes = app().classes;
    classes.addSingle<game::CHonour>("module.honour.ui.CHonour");
    classes.add<CmdHonour>("module.honour.command.CmdHonour");
    classes.add<proxyHonour>("module.honour.proxy.proxyHonour");
}

}
