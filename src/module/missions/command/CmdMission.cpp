/*
 * Reads the order in a notice's `type` and either hides the missions' screen or passes `tasknum`
 * to the proxy, which sends the request. A notice with another `type` has no effect.
 */
#include "CmdMission.h"

#include "app/View.h"
#include "module/missions/constInfo/MissionNames.h"
#include "module/missions/proxy/ProxyMission.h"

namespace game {

void CmdMission::execute(const NoticeEvent& notice)
{
    const auto proxy = GetProxy<ProxyMission>(moduleName, MissionProxyName::proxyMission);
    const auto type = notice.body["type"];
    if (type == MissionCommandName::missionClose)
        view.hideUi(moduleName);
    else if (type == MissionCommandName::executionMission)
        proxy->executionMissionFun(notice.body["tasknum"].toInt());
    else if (type == MissionCommandName::saodang)
        proxy->saodangMissionFun(notice.body["tasknum"].toInt());
}

}
