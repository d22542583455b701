/*
 * Registers the module's screen, command and proxy in the app's class table under their dotted
 * path names.
 */
#include "command/CmdMission.h"
#include "proxy/ProxyMission.h"
#include "ui/Mission.h"

namespace game::classesOf {

void missions()
{
    auto& classes = app().classes;
    classes.addSingle<game::Mission>("module.missions.ui.Mission");
    classes.add<CmdMission>("module.missions.command.CmdMission");
    classes.add<ProxyMission>("module.missions.proxy.ProxyMission");
}

}
