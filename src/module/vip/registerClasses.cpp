/*
 * Registers the VIP panel as a single, and its command and proxy as ordinary classes.
 */
#include "command/CmdVip.h"
#include "proxy/ProxyVip.h"
#include "ui/CVip.h"

namespace game::classesOf {

void vip()
{
    auto& classes = app().classes;
    classes.addSingle<CVip>("module.vip.ui.CVip");
    classes.add<CmdVip>("module.vip.command.CmdVip");
    classes.add<ProxyVip>("module.vip.proxy.ProxyVip");
}

}
