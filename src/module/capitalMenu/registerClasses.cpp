/*
 * Registers the menu's screen as a single instance, and its command, under their class names.
 */
#include "command/CmdCapitalMenu.h"
#include "ui/CCapitalMenu.h"

namespace game::classesOf {

void capitalMenu()
{
    auto& classes = app().classes;
    classes.addSingle<CCapitalMenu>("module.capitalMenu.ui.CCapitalMenu");
    classes.add<CmdCapitalMenu>("module.capitalMenu.command.CmdCapitalMenu");
}

}
