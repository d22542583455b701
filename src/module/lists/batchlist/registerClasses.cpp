/*
 * Makes the screen, command and queue of the batch list available to the app by class path, the
 * screen through addSingle.
 */
#include "command/CmdBatchList.h"
#include "proxy/ProxyPayList.h"
#include "runtime/core/App.h"
#include "ui/BatchList.h"

namespace game::classesOf {

void batchlist()
{
    auto& classes = app().classes;
    classes.addSingle<BatchList>("module.lists.batchlist.ui.BatchList");
    classes.add<CmdBatchList>("module.lists.batchlist.command.CmdBatchList");
    classes.add<ProxyPayList>("module.lists.batchlist.proxy.ProxyPayList");
}

}
