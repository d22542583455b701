/*
 * Registers the market's screen as a single instance, and its command and proxy as ordinary
 * classes, under their dotted names.
 */
#include "command/CmdNecromancy.h"
#include "proxy/ProxyNecromancy.h"
#include "ui/CNecromancy.h"

namespace game::classesOf {

void necromancy()
{
    auto& classes = app().classes;
    classes.addSingle<game::CNecromancy>("module.necromancy.ui.CNecromancy");
    classes.add<CmdNecromancy>("module.necromancy.command.CmdNecromancy");
    classes.add<ProxyNecromancy>("module.necromancy.proxy.ProxyNecromancy");
}

}
