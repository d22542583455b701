/*
 * Registers the pop-up, as a single object, and its command under dotted names.
 */
#include "command/CmdmyWorld.h"
#include "ui/CMyWorld.h"

namespace game::classesOf {

void myWorld()
{
    auto& classes = app().classes;
    classes.addSingle<game::CMyWorld>("module.myWorld.ui.CMyWorld");
    classes.add<CmdmyWorld>("module.myWorld.command.CmdmyWorld");
}

}
