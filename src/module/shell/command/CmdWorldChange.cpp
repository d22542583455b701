/*
 * Clears the map's style and sets its `tipData` before the map module starts. The main buttons are
 * hidden either way, and come back only when the body counts as false.
 */
#include "CmdWorldChange.h"

#include "app/ShellNames.h"
#include "app/View.h"
#include "module/map/stateswitch/switchMap.h"
#include "module/shell/proxy/ProxyUser.h"

namespace game {

void CmdWorldChange::execute(const NoticeEvent& notice)
{
    auto& map = switchMap::getInstance();
    map.clearStyle();
    map.tipData = notice.body;
    StartModule(ModuleName::map);
    StartModule(ModuleName::MsgLine);
    view.hideUi(ModuleName::mainuibtn);
    if (notice.body)
        return;
    StartModule(ModuleName::mainuibtn);
    GetProxy<ProxyUser>(ModuleName::shell, ShellProxyName::UserData)->KillOtherUserData();
}

}
