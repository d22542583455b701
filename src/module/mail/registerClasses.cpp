/*
 * Registers the mail module's screen, command and proxy under their class names, the screen as a
 * single instance.
 */
#include "command/CmdMail.h"
#include "proxy/ProxyMail.h"
#include "ui/CMailUi.h"

namespace game::classesOf {

void mail()
{
    auto& classes = app().classes;
    classes.addSingle<CMailUi>("module.mail.ui.CMailUi");
    classes.add<CmdMail>("module.mail.command.CmdMail");
    classes.add<ProxyMail>("module.mail.proxy.ProxyMail");
}

}
