/*
 * Enters the module's classes in the app's registry under string names. The screen is added with
 * `addSingle`, in keeping with the one instance that `CmdUserAccount` gets from `getInstance`.
 */
#include "command/CmdUserAccount.h"
#include "proxy/ProxyUserAccount.h"
#include "services/ChannelSdk.h"
#include "services/DeviceChannel.h"
#include "ui/CUserAccount.h"

namespace game::classesOf {

void useraccount()
{
    auto& classes = app().classes;
    classes.addSingle<CUserAccount>("module.useraccount.ui.CUserAccount");
    classes.add<CmdUserAccount>("module.useraccount.command.CmdUserAccount");
    classes.add<ProxyUserAccount>("module.useraccount.proxy.ProxyUserAccount");
    classes.add<DeviceChannel>(ChannelSdk::className);
}

}
