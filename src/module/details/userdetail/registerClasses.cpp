/*
 * Registers the card's window, its two commands and its proxy under dotted path names, the window
 * through addSingle and the others through add.
 */
#include "command/CmdUserDetail.h"
#include "proxy/ProxyUserDetail.h"
#include "ui/UserDetail.h"

namespace game::classesOf {

void userdetail()
{
    auto& classes = app().classes;
    classes.addSingle<UserDetail>("module.details.userdetail.ui.UserDetail");
    classes.add<CmdUserDetail>("module.details.userdetail.command.CmdUserDetail");
    classes.add<CmdUserDetailUIDsp>("module.details.userdetail.command.CmdUserDetailUIDsp");
    classes.add<ProxyUserDetail>("module.details.userdetail.proxy.ProxyUserDetail");
}

}
