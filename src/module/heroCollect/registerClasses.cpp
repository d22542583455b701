/*
 * Enters the module's screen, command and proxy in the class table under their dotted names, the
 * screen as a single object.
 */
#include "command/CmdHeroCollect.h"
#include "proxy/ProxyHeroCollect.h"
#include "ui/HeroCollect.h"

namespace game::classesOf {

void heroCollect()
{
    auto& classes = app().classes;
    classes.addSingle<game::HeroCollect>("module.heroCollect.ui.HeroCollect");
    classes.add<CmdHeroCollect>("module.heroCollect.command.CmdHeroCollect");
    classes.add<ProxyHeroCollect>("module.heroCollect.proxy.ProxyHeroCollect");
}

}
