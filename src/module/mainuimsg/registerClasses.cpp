/*
 * Registers the module's screen, command and proxy with the app under their full dotted names, the
 * screen as a single instance.
 */
#include "command/CmdMainUIMsg.h"
#include "proxy/ProxyMainUIMsg.h"
#include "ui/MainUIMsg.h"

namespace game::classesOf {

void mainuimsg()
{
    auto& classes = app().classes;
    classes.addSingle<MainUIMsg>("module.mainuimsg.ui.MainUIMsg");
    classes.add<CmdMainUIMsg>("module.mainuimsg.command.CmdMainUIMsg");
    classes.add<ProxyMainUIMsg>("module.mainuimsg.proxy.ProxyMainUIMsg");
}

}
