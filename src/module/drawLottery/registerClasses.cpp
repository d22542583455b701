/*
 * Registers the lottery's screen, command and proxy under their module paths; only the screen is
 * added as a single instance.
 */
#include "command/CmdDrawLottery.h"
#include "proxy/ProxyDrawLottery.h"
#include "ui/DrawLottery.h"

namespace game::classesOf {

void drawLottery()
{
    auto& classes = app().classes;
    classes.addSingle<DrawLottery>("module.drawLottery.ui.DrawLottery");
    classes.add<CmdDrawLottery>("module.drawLottery.command.CmdDrawLottery");
    classes.add<ProxyDrawLottery>("module.drawLottery.proxy.ProxyDrawLottery");
}

}
