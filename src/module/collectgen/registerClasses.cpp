/*
 * Registers the codex's screen as a singleton, and its command and proxy as ordinary classes,
 * under their module path names.
 */
#include "command/CmdCollectgen.h"
#include "proxy/ProxyCollectgen.h"
#include "ui/CCollectgen.h"

namespace game::classesOf {

void collectgen()
{
    auto& classes = app().classes;
    classes.addSingle<game::CCollectgen>("module.collectgen.ui.CCollectgen");
    classes.add<CmdCollectgen>("module.collectgen.command.CmdCollectgen");
    classes.add<ProxyCollectgen>("module.collectgen.proxy.ProxyCollectgen");
}

}
