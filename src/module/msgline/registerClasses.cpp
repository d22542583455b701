/*
 * Registers the message line's screen, as a single object, with its command and proxy under their
 * dotted names.
 */
#include "command/CmdMsgLine.h"
#include "proxy/proxyMsgLine.h"
#include "ui/CMsgLine.h"

namespace game::classesOf {

void msgline()
{
    auto& classes = app().classes;
    classes.addSingle<CMsgLine>("module.msgline.ui.CMsgLine");
    classes.add<CmdMsgLine>("module.msgline.command.CmdMsgLine");
    classes.add<proxyMsgLine>("module.msgline.proxy.proxyMsgLine");
}

}
