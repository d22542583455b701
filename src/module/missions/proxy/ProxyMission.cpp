#include "ProxyMission.h"

#include "app/BusinessType.h"
#include "module/missions/constInfo/MissionNames.h"

namespace game {

void ProxyMission::executionMissionFun(int taskNum)
{
    ask(BusinessType::execution_missions, record({ { "taskNum", taskNum } }), handler(this, &ProxyMission::onExecuted),
        MissionCommandName::executionMissionError);
}

void ProxyMission::saodangMissionFun(int taskNum)
{
    ask(BusinessType::saodang_missions, record({ { "hide", 1 }, { "taskNum", taskNum } }),
        handler(this, &ProxyMission::onSwept), MissionCommandName::saodangError);
}

void ProxyMission::ask(int type, const Value& info, const Reply& onReply, const char* failureNotice)
{
    send(type, info,
        { .handOn = Sending::HandOn::nothing,
            .onReply = onReply,
            .onFailure = handler(this, &ProxyMission::postFailure, failureNotice, true) });
}

void ProxyMission::onExecuted(const Value& reply)
{
    if (reply["msg"] == "err")
        return postFailure(MissionCommandName::executionMissionError, false);
    takeReply(reply);
    SetNotice(moduleName, MissionCommandName::executionMissionOK, reply);
}

void ProxyMission::onSwept(const Value& reply)
{
    if (reply["msg"] == "err")
        return postFailure(MissionCommandName::saodangError, false);
    SetNotice(moduleName, MissionCommandName::saodangOK, reply);
    takeReply(reply);
}

}
