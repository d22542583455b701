/*
 * Enters the shell's commands and proxies in the application's class table, each under a dotted
 * text name. The types are template arguments, which is why their headers are included here, while
 * the names are plain strings that the compiler does not compare with the types.
 */
#include "command/CmdAct.h"
#include "command/CmdActMsg.h"
#include "command/CmdActMsgEx.h"
#include "command/CmdErrorManage.h"
#include "command/CmdGetUserData.h"
#include "command/CmdHtmlAct.h"
#include "command/CmdNativeApplication.h"
#include "command/CmdShellAct.h"
#include "command/CmdStart.h"
#include "command/CmdStartModule.h"
#include "command/CmdUpData.h"
#include "command/CmdWorldChange.h"
#include "proxy/ProxyFixedData.h"
#include "proxy/ProxyGameState.h"
#include "proxy/ProxyLoop.h"
#include "proxy/ProxyUser.h"

#include "runtime/core/App.h"

namespace game::classesOf {

void shell()
{
    // Taken by reference so that the entries land in the application's own table and not in a
    // copy.
    auto& classes = app().classes;
    classes.add<CmdAct>("module.shell.command.CmdAct");
    classes.add<CmdActMsg>("module.shell.command.CmdActMsg");
    classes.add<CmdActMsgEx>("module.shell.command.CmdActMsgEx");
    classes.add<CmdErrorManage>("module.shell.command.CmdErrorManage");
    classes.add<CmdGetUserData>("module.shell.command.CmdGetUserData");
    classes.add<CmdHtmlAct>("module.shell.command.CmdHtmlAct");
    classes.add<CmdNativeApplication>("module.shell.command.CmdNativeApplication");
    classes.add<CmdShellAct>("module.shell.command.CmdShellAct");
    classes.add<CmdStart>("module.shell.command.CmdStart");
    classes.add<CmdStartModule>("module.shell.command.CmdStartModule");
    classes.add<CmdUpData>("module.shell.command.CmdUpData");
    classes.add<CmdWorldChange>("module.shell.command.CmdWorldChange");
    // From here on the names carry "proxy" in place of "command"; a class renamed in C++ keeps its
    // old string until that is edited too.
    classes.add<ProxyFixedData>("module.shell.proxy.ProxyFixedData");
    classes.add<ProxyGameState>("module.shell.proxy.ProxyGameState");
    classes.add<ProxyLoop>("module.shell.proxy.ProxyLoop");
    classes.add<ProxyUser>("module.shell.proxy.ProxyUser");
}

}
