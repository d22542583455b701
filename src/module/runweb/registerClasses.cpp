/*
 * Puts the web view and its command into the class table by name.
 */
#include "command/CmdRunweb.h"
#include "ui/CRunWeb.h"

namespace game::classesOf {

void runweb()
{
    auto& classes = app().classes;
    classes.addSingle<CRunWeb>("module.runweb.ui.CRunWeb");
    classes.add<CmdRunweb>("module.runweb.command.CmdRunweb");
}

}
