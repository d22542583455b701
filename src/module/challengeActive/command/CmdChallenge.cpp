/*
 * Carries a challenge from the player's order to the fight's setup as a flow of several notices.
 * Each notice first passes admit and is then dispatched by its name, so one handler receives both
 * the order and the later answer. The flow's status tells them apart: Logic_Start means the order,
 * Logic_Progress the answer. The order stays first in the flow's datas, where startWizard finds it
 * again, and releasing the logic ends the flow.
 */
#include "CmdChallenge.h"

#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "app/View.h"
#include "module/challengeActive/constInfo/ChallengeNames.h"
#include "module/challengeActive/proxy/ProxyChallenge.h"
#include "module/fightHandle/stateswitch/switchFightHandle.h"
#include "module/lists/genlist/stateswitch/switchGenDisplay.h"
#include "module/pub/proxy/ProxyLogicProcessController.h"
#include "module/shell/lookUps.h"
#include "services/Split.h"
#include "words/words.h"

namespace game {

void CmdChallenge::execute(const NoticeEvent& notice)
{
    using namespace ChallengeEventType;
    const auto& body = notice.body;
    if (!body || !admit(body))
        return;
    // An answer from the general list carries its name in "param", which chooseGeneral filled with
    // the order's type; it thereby reaches the same handler as the order.
    const auto name = body["param"] ? body["param"][0] : body["type"];
    if (name == getGroupName)
        return proxy()->groupMatch();
    if (name == data8)
        return proxy()->loadData();
    dispatch<CmdChallenge>(name, body,
        {
            { beginChallenge_worldboss, &CmdChallenge::checkBoss },
            { beginChallenge_group, &CmdChallenge::checkBoss },
            { beginChallenge_boss, &CmdChallenge::startDirectly },
            { beginChallenge_city, &CmdChallenge::startDirectly },
            { beginChallenge_live, &CmdChallenge::startLive },
        });
    view.hideUi(moduleName);
}

/**
 * Whether the notice belongs to the current action. Order names are not compared, because the answer for a guild boss
 * has the name of the world boss's order.
 */
bool CmdChallenge::admit(const Value& body)
{
    const auto flows = logic();
    // A notice with start 1 opens a flow, and the controller decides whether to take it. Other
    // notices count only while a flow is in progress and they aren't late; the rest are dropped
    // without a message.
    if (body["start"].toInt() == 1)
        return flows->receive(body);
    if (!flows->curLogic || flows->curLogic->status != ProxyLogicProcessController::Logic_Progress
        || flows->isLate(body))
        return false;
    flows->curLogic->datas.push(body);
    return true;
}

void CmdChallenge::checkBoss(const Value& body)
{
    auto& flow = *logic()->curLogic;
    // The first pass sends the check along with the flow's serial, the second reads its result. A
    // result of 0 ends the flow with a message, and any other value goes on to the fight.
    if (flow.status == ProxyLogicProcessController::Logic_Start) {
        flow.status = ProxyLogicProcessController::Logic_Progress;
        proxy()->checkWorldBoss(body["activeID"], logic()->ticket()["serial"]);
    } else if (body["result"].toInt() != 0) {
        startDirectly();
    } else {
        logic()->releaseLogic();
        AddMsg(LanguageInfo::text("killBoss"));
    }
}

void CmdChallenge::startLive(const Value& body)
{
    constexpr int openToAllGenerals = 86400211;
    if (body["activeID"] == openToAllGenerals)
        return startDirectly();
    if (auto& flow = *logic()->curLogic; flow.status == ProxyLogicProcessController::Logic_Start) {
        flow.status = ProxyLogicProcessController::Logic_Progress; // first, because an empty list answers at once
        return chooseGeneral(body);
    }
    const auto generals = list();
    for (const auto& id : body["selectGens"].items())
        generals.push(generalKey(id));
    // The departure city is that of the first general. If none was selected, the flow ends without
    // a fight.
    if (generals.size())
        startWizard(cityKey(generalRecord(generals[0])["cityID"]), generals);
    else
        logic()->releaseLogic();
}

void CmdChallenge::chooseGeneral(const Value& order)
{
    const auto site = cityRow(cityRecord(order["cid"])["id"]);
    auto& item = switchGenDisplay::getInstance().getItem();
    // The item is shared by all users of the general list, so settings of an earlier opening have
    // to go before new ones are made.
    item.clearStyle();
    item.UID = ownUid();
    item.switch_showCity = list();
    // The site's neighbours are one text joined by "@": "12@15" allows generals from cities 12 and
    // 15.
    for (const auto& neighbour : BaseFun::split(site["traffic"].toText(), '@'))
        item.switch_showCity.push(neighbour);
    item.switch_showTheseGens = list();
    // The order names a general by id, but the list filters by record key, so the player's records
    // are searched for that id.
    for (const auto& [key, general] : playerData(Collection::generals).fields())
        if (general["id"] == order["genID"])
            item.switch_showTheseGens.push(key);
    if (!item.switch_showTheseGens.size())
        item.switch_showTheseGens.push("nobody"); // an empty filter would show all generals
    item.switch_showMaster = list({ -1 });
    item.switch_hideWorking = true;
    item.control_selectMaxGensNum = 1;
    item.control_selectGensTip = LanguageInfo::text("challenge_selectGen");
    item.control_noSelectGensTip = LanguageInfo::text("challenge_selectGensTip",
        { { "@genName", generalName(generalRow(order["genID"])) }, { "@cityName", site["name"].toText() } });
    item.sort_SortPowClass = GenSort::csort_ByLevel;
    item.openerModuleName = moduleName;
    item.openerCommandName = ChallengeEventType::challengeCmd;
    // Comes back with the selection, so that execute can dispatch the answer to startLive.
    item.openerParamsArr = list({ order["type"] });
    StartModule(ModuleName::genList);
}

void CmdChallenge::startWizard(const std::string& departure, const Value& generals)
{
    // Taken before the release, which ends the flow that holds it.
    const auto order = logic()->curLogic->datas[0];
    logic()->releaseLogic();
    switchFightHandle::getInstance().configureSwitch(departure, order["cid"].toText(), "-1", generals, false,
        switchFightHandle::notChecked, order["activeID"].toText());
    SetNotice(ModuleName::fightHandle, FightHandleCommandName);
}

Ref<ProxyLogicProcessController> CmdChallenge::logic() const
{
    return GetProxy<ProxyLogicProcessController>(moduleName, ChallengeEventType::logicProxy);
}

Ref<ProxyChallenge> CmdChallenge::proxy() const
{
    const auto found = GetProxy<ProxyChallenge>(moduleName, ChallengeProxyName::proxyName);
    // Callers use the result without checking it, so a missing registration stops here with an
    // error rather than at a null reference later.
    if (!found)
        throw Error("ProxyChallenge 没有注册！");
    return found;
}

}
