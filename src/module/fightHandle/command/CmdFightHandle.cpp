/*
 * Collects departure, target and generals in the shared switchFightHandle state, has the server
 * approve the attack and passes it to the fight module. execute lets takeAnswer store a reply,
 * then chains the steps with &&, so the first one to return false stops the run. awaitedStep names
 * the open question: it is set before a screen, the server or the animation is asked, and replies
 * naming another step are dropped. AttackRules supplies the candidate cities, the prerequisite tip
 * and the reasons that bar generals.
 */
#include "CmdFightHandle.h"

#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "app/View.h"
#include "module/fight/constInfo/FightNames.h"
#include "module/fight/stateswitch/switchFight.h"
#include "module/fightHandle/proxy/ProxyFightHandle.h"
#include "module/fightHandle/rules/attackRules.h"
#include "module/lists/genlist/stateswitch/switchGenDisplay.h"
#include "module/map/stateswitch/switchMap.h"
#include "module/map/ui/CMap.h"
#include "module/shell/lookUps.h"
#include "services/Utilities.h"
#include "words/words.h"

namespace game {

void CmdFightHandle::execute(const NoticeEvent& notice)
{
    const auto& body = notice.body;
    if (!body)
        isTipDone = false;
    else if (!takeAnswer(body))
        return;
    awaitedStep.clear();
    // The tip is held back on a fresh start, which has no body, and after QuickRest, whose notice
    // has a commandName.
    if (settleDeparture() && settleTarget() && checkPrerequisites() && settleGenerals(body && !body["commandName"])
        && checkWithServer() && march())
        handOver();
}

bool CmdFightHandle::takeAnswer(const Value& body)
{
    if (body["commandName"] == "QuickRest") // show the rested generals, unless the player has left the list meanwhile
        return view.isShown(ModuleName::genList)
            && switchGenDisplay::getInstance().getItem().openerModuleName == moduleName;
    const auto step = body["callBackObj"]["curSetType"].otherwise(body["param"][0]).toText();
    // A late or repeated answer ends here and leaves awaitedStep as it is, so the answer really
    // awaited still gets through.
    if (awaitedStep.empty() || step != awaitedStep)
        return false;
    // Cleared before the value is looked at: after a cancel, which brings an empty city or no
    // generals, nothing is awaited.
    awaitedStep.clear();

    if (step == ETFightHandle::SetDepartureCityID || step == ETFightHandle::SetTargetCityID) {
        auto& city = step == ETFightHandle::SetTargetCityID ? state.targetCityID : state.departureCityID;
        city = body["cityid"].otherwise("").toText();
        return !city.empty();
    }
    if (step == ETFightHandle::SetDispatchGens) {
        state.dispatchGensArr = list();
        for (const auto& id : body["selectGens"].items())
            state.dispatchGensArr.push(generalKey(id));
        return state.dispatchGensArr.size() > 0;
    }
    if (step == ETFightHandle::PlayMovingAction)
        state.movingStatus = true;
    else if (body["callBackObj"]["type"] == "IOOK")
        state.isMatchFightConditions = switchFightHandle::passed;
    else // the player must choose the generals again
        state.isMatchFightConditions = switchFightHandle::failed;
    return true;
}

bool CmdFightHandle::settleDeparture()
{
    // Generals chosen beforehand fix the departure: the first one's city is taken for all of them.
    if (state.departureCityID.empty() && state.dispatchGensArr.size())
        state.departureCityID = cityKey(generalRecord(state.dispatchGensArr[0])["cityID"]);
    if (!state.departureCityID.empty())
        return true;
    // Only in the player's own world must the departure lie next to the target; otherwise the
    // empty key yields all his cities.
    askForCity(ETFightHandle::SetDepartureCityID, AttackRules::departures(isAtHome() ? state.targetCityID : ""),
        state.targetCityID, "smallmap_fight_departure_tip_err");
    return false;
}

bool CmdFightHandle::settleTarget()
{
    if (!state.targetCityID.empty())
        return true;
    // The candidates below come from the player's own world, so another lord's uid must not stay
    // in the state.
    state.targetUID = ownUid();
    askForCity(ETFightHandle::SetTargetCityID, AttackRules::targets(state.departureCityID), state.departureCityID,
        "smallmap_fight_target_tip_err");
    return false;
}

void CmdFightHandle::askForCity(
    const char* step, const Value& candidates, const std::string& marked, const char* errorKey)
{
    if (!candidates.size())
        return AddMsg(LanguageInfo::text(errorKey));
    auto& question = switchMap::getInstance();
    question.clearStyle();
    question.type = switchMap::MAPTYPE_SELECT;
    question.sltCityArr = candidates;
    question.markCityArr = marked.empty() ? list() : list({ marked });
    question.moduleName = moduleName;
    question.commandName = FightHandleCommandName;
    question.callBackObj = record({ { "curSetType", step } });
    question.errTip = LanguageInfo::text(errorKey);
    // Must precede StartModule, since an answer arriving within that call is compared with it.
    awaitedStep = step;
    StartModule(ModuleName::map);
}

bool CmdFightHandle::checkPrerequisites()
{
    const auto tip = AttackRules::missingPrerequisite(state.targetCityID);
    if (tip)
        AddMsg(*tip);
    return !tip;
}

bool CmdFightHandle::settleGenerals(bool mayShowTip)
{
    // After a refusal the old choice is dropped, and the result returns to notChecked so that the
    // new choice is sent to the server too.
    if (state.isMatchFightConditions == switchFightHandle::failed) {
        state.dispatchGensArr = list();
        state.isMatchFightConditions = switchFightHandle::notChecked;
    }
    if (state.dispatchGensArr.size())
        return true;

    state.targetCityType = cityRecord(state.targetCityID)["ctype"].toInt();
    const auto generals = AttackRules::generalsIn(state.departureCityID);
    const auto hindrances = record();
    for (const auto& [key, general] : generals)
        if (const auto reason = AttackRules::hindrance(general, state.targetCityID, isAtHome()); !reason.empty())
            hindrances.set(key, reason);

    const int allowed = pubinfo()["cityActGenNumArr"][cityRecord(state.departureCityID)["level"].toInt()].toInt();
    // With 5 allowed and 4 generals in the city, min(5, 3) lets the player pick 3; a lone general
    // gives 0 and ends the run. Barred generals count too, so one of them may be the one who
    // stays.
    const int most = std::min(allowed, static_cast<int>(generals.size()) - 1); // one general must stay in the city
    if (most <= 0) {
        AddMsg(LanguageInfo::text("genList_tip_noMatchDsp_Attack_desc"));
        return false;
    }
    if (mayShowTip)
        showAttackTip();
    openGeneralList(most, hindrances);
    return false;
}

void CmdFightHandle::showAttackTip()
{
    const auto element = AttackRules::requiredElement(state.targetCityID);
    // exchange sets the flag on the first call whatever the other conditions say, so a list
    // reopened after a refusal does not repeat the tip.
    if (std::exchange(isTipDone, true) || isLordsCity(cityRecord(state.targetCityID)) || element.empty())
        return;
    AddMsg(BaseFun::ReplaceString({ "XX" }, { element }, LanguageInfo::text("fightHandle_attackCityMsg")),
        { .title = LanguageInfo::text("default_msg_title") });
}

void CmdFightHandle::openGeneralList(int most, const Value& hindrances)
{
    // The text shows the stored level plus one: 2 appears as 3, while cityActGenNumArr is indexed
    // with the stored 2.
    const auto shownLevel = std::to_string(cityRecord(state.departureCityID)["level"].toInt() + 1);
    auto& item = switchGenDisplay::getInstance().getItem();
    item.clearStyle();
    item.UID = ownUid();
    item.switch_showCity = list({ numberOfKey(state.departureCityID) });
    item.switch_showMaster = list({ -1 });
    item.switch_hideWorking = true;
    item.control_selectMaxGensNum = most;
    item.control_selectGensTip = BaseFun::ReplaceString(
        { "@num@" }, { most }, LanguageInfo::text("genList_tip_selectGen_attack", { { "@cityLevel@", shownLevel } }));
    item.control_noSelectGensTip = LanguageInfo::text("genList_tip_noMatchDsp_Attack_desc");
    // Maps general keys to reasons such as "tip2"; control_noDoGensTip maps the reasons to texts,
    // so both must use the same names.
    item.control_noDoGens = hindrances;
    item.control_noDoGensTip = record({ { "tip4",
        BaseFun::ReplaceString({ "@att@" }, { AttackRules::requiredElement(state.targetCityID) },
            LanguageInfo::text("genList_tip_cannotAttack_noAtt")) } });
    for (const std::string reason : { "tip1", "tip2", "tip3" })
        item.control_noDoGensTip.set(reason, LanguageInfo::text("genList_tip_cannotAttack_noAtt" + reason));
    item.control_showQuickRest = true;
    item.control_selectClass = isAtHome() ? GenSelectRule::SelectFightGens : GenSelectRule::SelectFightGensToOthers;
    item.sort_SortPowClass = GenSort::csort_ByLevel;
    item.openerModuleName = moduleName;
    item.openerCommandName = FightHandleCommandName;
    // Carries the step name that takeAnswer looks for in param[0] when an answer has no
    // callBackObj.
    item.openerParamsArr = list({ ETFightHandle::SetDispatchGens });
    awaitedStep = ETFightHandle::SetDispatchGens;
    StartModule(ModuleName::genList);
}

bool CmdFightHandle::checkWithServer()
{
    if (state.isMatchFightConditions == switchFightHandle::passed)
        return true;
    // ProxyFightHandle posts the verdict as a new notice, which takeAnswer stores as passed or
    // failed; only passed lets a later run get beyond this step.
    awaitedStep = ETFightHandle::CompleteCheckFightCondition;
    GetProxy<ProxyFightHandle>(moduleName, FightHandleProxyName::proxyFightHandle)
        ->checkIsCanFight(targetNumber(), state.dispatchGensArr, ownerForServer(), state.switch_activetyID);
    return false;
}

bool CmdFightHandle::march()
{
    // Besides a finished or unwanted march, a target in another lord's world or a hidden map also
    // skips the animation.
    if (state.movingStatus || !isAtHome() || !view.isShown(ModuleName::map))
        return true;
    awaitedStep = ETFightHandle::PlayMovingAction;
    CMap::getInstance().playMovingAction(state.departureCityID, state.targetCityID);
    return false;
}

void CmdFightHandle::handOver()
{
    auto& fight = switchFight::getInstance();
    fight.configureSwitch(targetNumber(), list(state.dispatchGensArr.items()), ownerForServer());
    fight.switch_activetyID = state.switch_activetyID;
    SetNotice(ModuleName::fight, FightEventType::FightOrder, record({ { "type", FightEventType::Order_start } }));
}

// Both forms of the player's uid must match here, because ownerForServer turns either into "-1".
bool CmdFightHandle::isAtHome() const { return state.targetUID == ownUid() || state.targetUID == "-1"; }

std::string CmdFightHandle::targetNumber() const { return std::to_string(numberOfKey(state.targetCityID)); }

}
