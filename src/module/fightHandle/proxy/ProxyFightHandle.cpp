#include "ProxyFightHandle.h"

#include "app/BusinessType.h"
#include "module/fightHandle/constInfo/FightHandleNames.h"

namespace game {

void ProxyFightHandle::checkIsCanFight(
    const std::string& target, const Value& generals, const std::string& owner, const std::string& activity)
{
    const auto info = record({ { "warcityid", target }, { "attackgidarr", generals }, { "waruid", owner } });
    if (!activity.empty())
        info.set("activetyID", activity);
    send(BusinessType::FightCheckCondition, info,
        { .progress = true,
            .onReply = handler(this, &ProxyFightHandle::onReply),
            .onFailure = handler(this, &ProxyFightHandle::postResult, false) });
}

void ProxyFightHandle::postResult(bool isAllowed)
{
    const auto result = record(
        { { "curSetType", ETFightHandle::CompleteCheckFightCondition }, { "type", isAllowed ? "IOOK" : "IOERROR" } });
    SetNotice(moduleName, FightHandleCommandName, record({ { "callBackObj", result } }));
}

}
