/*
 * Registers the message box with its two commands and its queue under their full module paths; the
 * box is a single instance.
 */
#include "command/CmdAddMsg.h"
#include "command/CmdGetMsg.h"
#include "proxy/ProxyMsg.h"
#include "ui/MsgBox.h"

namespace game::classesOf {

void msgbox()
{
    auto& classes = app().classes;
    classes.addSingle<MsgBox>("module.msgbox.ui.MsgBox");
    classes.add<CmdAddMsg>("module.msgbox.command.CmdAddMsg");
    classes.add<CmdGetMsg>("module.msgbox.command.CmdGetMsg");
    classes.add<ProxyMsg>("module.msgbox.proxy.ProxyMsg");
}

}
