/*
 * Registers the classes of the map's module with the app under their path names; `CMap` goes
 * through `addSingle`, the others through `add`.
 */
#include "command/CmdMapOrder.h"
#include "command/CmdSCityDetail.h"
#include "proxy/ProxyMap.h"
#include "ui/CMap.h"

namespace game::classesOf {

void map()
{
    auto& classes = app().classes;
    classes.addSingle<CMap>("module.map.ui.CMap");
    classes.add<CmdMapOrder>("module.map.command.CmdMapOrder");
    classes.add<CmdSCityDetail>("module.map.command.CmdSCityDetail");
    classes.add<ProxyMap>("module.map.proxy.ProxyMap");
}

}
