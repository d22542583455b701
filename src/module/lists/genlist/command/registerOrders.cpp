/*
 * Enters the commands and proxies behind the orders in the app's class table under dotted names.
 * The names are plain strings that the compiler cannot check, so they must match those used for
 * lookup.
 */
#include "registerOrders.h"

#include "CmdGenListClose.h"
#include "CmdLogicProcessController.h"
#include "module/lists/genlist/proxy/ProxyGenList.h"
#include "module/lists/genlist/proxy/ProxyGensTipLine.h"
#include "runtime/core/App.h"

namespace game {

void registerOrders()
{
    auto& classes = app().classes;
    classes.add<CmdLogicProcessController>("module.lists.genlist.command.CmdLogicProcessController");
    classes.add<CmdGenListClose>("module.lists.genlist.command.CmdGenListClose");
    classes.add<ProxyGenList>("module.lists.genlist.proxy.ProxyGenList");
    classes.add<ProxyGensTipLine>("module.lists.genlist.proxy.ProxyGensTipLine");
}

}
