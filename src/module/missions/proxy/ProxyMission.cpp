#include "ProxyMission.h"

#include "app/BusinessType.h"
#include "module/missions/constInfo/MissionNames.h"

namespace game {

void ProxyMission::executionMissionFun(int taskNum)
{
    loadid = ServerInterface(BusinessType::execution_missions, record({ { "taskNum", taskNum } }),
        handler(this, &ProxyMission::onExecuted),
        handler(this, &ProxyMission::postFailure, MissionCommandName::executionMissionError));
}

void ProxyMission::saodangMissionFun(int taskNum)
{
    loadid = ServerInterface(BusinessType::saodang_missions, record({ { "hide", 1 }, { "taskNum", taskNum } }),
        handler(this, &ProxyMission::onSwept),
        handler(this, &ProxyMission::postFailure, MissionCommandName::saodangError));
}

void ProxyMission::onExecuted(const Value& reply)
{
    if (!reply || reply["msg"] == "err")
        return postFailure(MissionCommandName::executionMissionError);
    takeReply(reply);
    SetNotice(moduleName, MissionCommandName::executionMissionOK, reply);
}

void ProxyMission::onSwept(const Value& reply)
{
    if (!reply || reply["msg"] == "err")
        return postFailure(MissionCommandName::saodangError);
    SetNotice(moduleName, MissionCommandName::saodangOK, reply);
    takeReply(reply);
}

}
