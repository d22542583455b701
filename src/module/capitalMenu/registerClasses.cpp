#include "module/registerModules.h"

#include "command/CmdCapitalMenu.h"
#include "ui/CCapitalMenu.h"

namespace game {

void classesOf::capitalMenu()
{
    auto& classes = app().classes;
    classes.addSingle<CCapitalMenu>("module.capitalMenu.ui.CCapitalMenu");
    classes.add<CmdCapitalMenu>("module.capitalMenu.command.CmdCapitalMenu");
}

}
