/*
 * Registers the dialog, its command and its proxy under their module names, the dialog as a single
 * instance.
 */
#include "command/CmdgensControl.h"
#include "proxy/ProxygensControl.h"
#include "ui/gensControl.h"

namespace game::classesOf {

void gensControl()
{
    auto& classes = app().classes;
    classes.addSingle<game::gensControl>("module.gensControl.ui.gensControl");
    classes.add<CmdgensControl>("module.gensControl.command.CmdgensControl");
    classes.add<ProxygensControl>("module.gensControl.proxy.ProxygensControl");
}

}
