/*
 * Registers the screen, the command and the proxy of this module under their path names, the
 * screen as a single instance.
 */
#include "command/CmdCombineGens.h"
#include "proxy/ProxyCombineGens.h"
#include "ui/combineGens.h"

namespace game::classesOf {

void combineGens()
{
    auto& classes = app().classes;
    classes.addSingle<game::combineGens>("module.combineGens.ui.combineGens");
    classes.add<CmdCombineGens>("module.combineGens.command.CmdCombineGens");
    classes.add<ProxyCombineGens>("module.combineGens.proxy.ProxyCombineGens");
}

}
