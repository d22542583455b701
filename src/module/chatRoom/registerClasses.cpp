/*
 * Enters the module's screen, command and proxy in the app's class list under their path names.
 */
#include "command/CmdChatroom.h"
#include "proxy/ProxyChatroom.h"
#include "ui/ChatRoom.h"

namespace game::classesOf {

void chatRoom()
{
    auto& classes = app().classes;
    classes.addSingle<ChatRoom>("module.chatRoom.ui.ChatRoom");
    classes.add<CmdChatroom>("module.chatRoom.command.CmdChatroom");
    classes.add<ProxyChatroom>("module.chatRoom.proxy.ProxyChatroom");
}

}
