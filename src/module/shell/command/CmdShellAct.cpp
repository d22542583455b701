/*
 * Answers "showMyWorld" by pointing currentMapUid back at the player's own uid and then
 * registering and showing the map and the main screens around it, with the uid set first so that
 * the map is shown for the right player.
 */
#include "CmdShellAct.h"

#include "app/ConstInfo.h"
#include "app/Facade.h"
#include "app/View.h"
#include "module/mainuibtn/stateswitch/switchMainUi.h"

namespace game {

void CmdShellAct::execute(const NoticeEvent& notice)
{
    if (notice.body["type"] != "showMyWorld")
        return;
    auto& player = ConstInfo::getInstance();
    player.currentMapUid = player.uid;
    switchMainUi::getInstance().setType(switchMainUi::TYPE_1st);
    for (const auto* module : { ModuleName::map, ModuleName::mainuibtn, ModuleName::mainuimsg, ModuleName::MsgLine }) {
        Facade::getInstance().registerModule(module);
        view.showUi(module);
    }
}

}
