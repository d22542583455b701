/*
 * Turns the two mission orders into requests and their replies into notices. Both requests go
 * through `ask`, which routes a lost reply to `postFailure` with `isLost` true. The reply handlers
 * take a `msg` of "err" as a refusal and post the same failure notice without that flag.
 */
#include "ProxyMission.h"

#include "app/BusinessType.h"
#include "app/LanguageInfo.h"
#include "module/missions/constInfo/MissionNames.h"
#include "services/Split.h"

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
    // `HandOn::nothing` leaves the reply to the handler, which calls `takeReply` itself once it
    // has ruled out a refusal.
    send(type, info,
        { .handOn = Sending::HandOn::nothing,
            .onReply = onReply,
            .onFailure = handler(this, &ProxyMission::postFailure, failureNotice, true) });
}

void ProxyMission::onExecuted(const Value& reply)
{
    if (reply["msg"] == "err") {
        AddMsg(LanguageInfo::text("mission_executionFail"), { .title = LanguageInfo::text("mission_msgtitle") });
        return postFailure(MissionCommandName::executionMissionError, false);
    }
    takeReply(reply);
    SetNotice(moduleName, MissionCommandName::executionMissionOK, reply);
}

void ProxyMission::onSwept(const Value& reply)
{
    if (reply["msg"] == "err")
        return postFailure(MissionCommandName::saodangError, false);
    SetNotice(moduleName, MissionCommandName::saodangOK, reply);
    AddMsg(awardText(reply)); // unless the screen has taken it, to show it there
    takeReply(reply);
}

std::string ProxyMission::awardText(const Value& reply)
{
    const auto act = reply["hideAct"][0];
    if (!act)
        return "";
    // The text after the first '|' follows the label: "7|Gold" adds "Gold". Without a second field
    // the label stands alone.
    const auto fields = BaseFun::split(act.toText(), '|');
    return LanguageInfo::text("mission_saodangaward") + (fields.size() > 1 ? fields[1] : "");
}

}
