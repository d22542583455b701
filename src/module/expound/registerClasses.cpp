/*
 * Registers the help pop-up as a single instance, and its command, by path name.
 */
#include "command/CmdExpound.h"
#include "ui/Expound.h"

namespace game::classesOf {

void expound()
{
    auto& classes = app().classes;
    classes.addSingle<Expound>("module.expound.ui.Expound");
    classes.add<CmdExpound>("module.expound.command.CmdExpound");
}

}
