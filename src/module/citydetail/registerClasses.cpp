/*
 * Registers the city screen's commands and proxy with the application as ordinary classes, and the
 * screen and its switch as single ones, under dotted names that repeat their places in the module.
 */
#include "command/CmdCityDetail.h"
#include "command/CmdCityDetailFix.h"
#include "proxy/ProxyCityDetail.h"
#include "stateswitch/switchCityDetail.h"
#include "ui/cityDetail.h"

namespace game::classesOf {

void citydetail()
{
    auto& classes = app().classes;
    classes.addSingle<cityDetail>("module.citydetail.ui.cityDetail");
    classes.add<CmdCityDetail>("module.citydetail.command.CmdCityDetail");
    classes.add<CmdCityDetailFix>("module.citydetail.command.CmdCityDetailFix");
    classes.add<ProxyCityDetail>("module.citydetail.proxy.ProxyCityDetail");
    classes.addSingle<switchCityDetail>("module.citydetail.stateswitch.switchCityDetail");
}

}
