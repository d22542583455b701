/*
 * Registers the module's screen, command and proxy under their full class names, the screen
 * through addSingle and the others through add.
 */
#include "command/CmdShowPicture.h"
#include "proxy/ProxyShowPictureList.h"
#include "ui/ShowPicture.h"

namespace game::classesOf {

void showPicture()
{
    auto& classes = app().classes;
    classes.addSingle<ShowPicture>("module.showPicture.ui.ShowPicture");
    classes.add<CmdShowPicture>("module.showPicture.command.CmdShowPicture");
    classes.add<ProxyShowPictureList>("module.showPicture.proxy.ProxyShowPictureList");
}

}
