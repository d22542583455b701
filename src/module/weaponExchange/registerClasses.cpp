/*
 * Registers the exchange screen as a single, and its command and proxy as ordinary classes, under
 * names that follow their folders.
 */
#include "command/CWeaponExcCommand.h"
#include "proxy/CWeaponExcProxy.h"
#include "ui/CWeaponExchange.h"

namespace game::classesOf {

void weaponExchange()
{
    auto& classes = app().classes;
    classes.addSingle<CWeaponExchange>("module.weaponExchange.ui.CWeaponExchange");
    classes.add<CWeaponExcCommand>("module.weaponExchange.command.CWeaponExcCommand");
    classes.add<CWeaponExcProxy>("module.weaponExchange.proxy.CWeaponExcProxy");
}

}
