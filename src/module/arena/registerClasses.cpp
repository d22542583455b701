/*
 * Registers the arena's screen, command and proxy under their dotted names; the screen goes
 * through addSingle.
 */
#include "command/CmdArena.h"
#include "proxy/ProxyArena.h"
#include "ui/arena.h"

namespace game::classesOf {

void arena()
{
    auto& classes = app().classes;
    classes.addSingle<game::arena>("module.arena.ui.arena");
    classes.add<CmdArena>("module.arena.command.CmdArena");
    classes.add<ProxyArena>("module.arena.proxy.ProxyArena");
}

}
