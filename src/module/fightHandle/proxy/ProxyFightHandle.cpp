/*
 * Sends an attack's parameters to the server and turns the reply or failure into the notice that
 * resumes the wizard, with "IOOK" or "IOERROR" as its type.
 */
#include "ProxyFightHandle.h"

#include "app/BusinessType.h"
#include "module/fightHandle/constInfo/FightHandleNames.h"
#include "runtime/data/Json.h"

namespace game {

void ProxyFightHandle::checkIsCanFight(
    const std::string& target, const Value& generals, const std::string& owner, const std::string& activity)
{
    const auto info = record({ { "warcityid", target }, { "attackgidarr", generals }, { "waruid", owner } });
    if (!activity.empty())
        info.set("activetyID", activity);
    // Written after activetyID is added, so that checks differing only in the activity get
    // different texts. postResult compares this text with the one given to its handler.
    latestAttack = writeJson(info);
    send(BusinessType::FightCheckCondition, info,
        { .tip = true,
            .progress = true,
            .onReply = handler(this, &ProxyFightHandle::onReply, latestAttack),
            .onFailure = handler(this, &ProxyFightHandle::postResult, latestAttack, false) });
}

void ProxyFightHandle::postResult(const std::string& attack, bool isAllowed)
{
    if (attack != latestAttack) // another one has begun meanwhile
        return;
    const auto result = record(
        { { "curSetType", ETFightHandle::CompleteCheckFightCondition }, { "type", isAllowed ? "IOOK" : "IOERROR" } });
    SetNotice(moduleName, FightHandleCommandName, record({ { "callBackObj", result } }));
}

}
