/*
 * Registers the city list's screen, as a single instance, with its command and proxy under their
 * full class names.
 */
#include "app/CProxy.h"
#include "command/CmdCityList.h"
#include "ui/CityList.h"

namespace game::classesOf {

void citylist()
{
    auto& classes = app().classes;
    classes.addSingle<CityList>("module.lists.citylist.ui.CityList");
    classes.add<CmdCityList>("module.lists.citylist.command.CmdCityList");
    classes.add<CProxy>("module.lists.citylist.proxy.proxyCityList");
}

}
