/*
 * Registers the player list's screen, command and two proxies under their path names; the screen,
 * a singleton, goes through addSingle.
 */
#include "command/CmdUserList.h"
#include "ui/UserList.h"

namespace game::classesOf {

void userlist()
{
    auto& classes = app().classes;
    classes.addSingle<UserList>("module.lists.userlist.ui.UserList");
    classes.add<CmdUserList>("module.lists.userlist.command.CmdUserList");
    classes.add<CProxy>("module.lists.userlist.proxy.ProxyUserList");
    classes.add<ProxyUserListNet>("module.lists.userlist.proxy.ProxyUserListNet");
}

}
