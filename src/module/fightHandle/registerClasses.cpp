/*
 * Registers the wizard's screen, command and proxy under their module paths; the screen, reached
 * through getInstance, is added as a single.
 */
#include "command/CmdFightHandle.h"
#include "proxy/ProxyFightHandle.h"
#include "ui/FightHandle.h"

namespace game::classesOf {

void fightHandle()
{
    auto& classes = app().classes;
    classes.addSingle<FightHandle>("module.fightHandle.ui.FightHandle");
    classes.add<CmdFightHandle>("module.fightHandle.command.CmdFightHandle");
    classes.add<ProxyFightHandle>("module.fightHandle.proxy.ProxyFightHandle");
}

}
