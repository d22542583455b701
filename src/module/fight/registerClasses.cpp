/*
 * Registers the fight module's classes under their dotted names; of these, the screen is added as
 * a single instance.
 */
#include "command/CmdFight.h"
#include "proxy/ProxyFight.h"
#include "ui/CFight.h"

namespace game::classesOf {

void fight()
{
    auto& classes = app().classes;
    classes.addSingle<CFight>("module.fight.ui.CFight");
    classes.add<CmdFight>("module.fight.command.CmdFight");
    classes.add<ProxyFight>("module.fight.proxy.ProxyFight");
}

}
