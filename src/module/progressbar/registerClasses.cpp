/*
 * Puts the loading screen and its command into the class table by name.
 */
#include "command/CmdProgress.h"
#include "ui/ProgressBar.h"

namespace game::classesOf {

void progressbar()
{
    auto& classes = app().classes;
    classes.addSingle<ProgressBar>("module.progressbar.ui.ProgressBar");
    classes.add<CmdProgress>("module.progressbar.command.CmdProgress");
}

}
