/*
 * Carries out the arena's orders through the proxy, the arena's screen and other modules.
 * execute() first hands the body to the logic controller, whose curLogic holds the order's name,
 * its status and the bodies received for it, and then calls the method listed under that name. An
 * order that needs an answer sets the status to Logic_Progress. The answer comes back through
 * execute() to the same method, which uses isAtStart() to tell the steps apart. takeConfirmation()
 * releases the order, so whatever is needed from curLogic must be read before that call.
 */
#include "CmdArena.h"

#include "app/HelpType.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "app/View.h"
#include "module/arena/constInfo/ArenaNames.h"
#include "module/arena/proxy/ProxyArena.h"
#include "module/arena/rules/arenaRules.h"
#include "module/arena/ui/arena.h"
#include "module/chatRoom/constInfo/ChatroomNames.h"
#include "module/chatRoom/proxy/ProxyChatroom.h"
#include "module/gendetails/stateswitch/switchGenDetails.h"
#include "module/lists/genlist/stateswitch/switchGenDisplay.h"
#include "module/pub/proxy/ProxyLogicProcessController.h"
#include "module/shell/lookUps.h"
#include "runtime/core/Log.h"
#include "words/words.h"

namespace game {

void CmdArena::execute(const NoticeEvent& notice)
{
    if (!logic()->receive(notice.body))
        return;
    // The name is taken from the current order and not from the notice, so an answer reaches the
    // method that asked for it.
    const auto name = logic()->curLogic->name;
    const bool isKnown = dispatch<CmdArena>(name, notice.body,
        {
            { ETArena::close, &CmdArena::close },
            { ETArena::checkList, &CmdArena::loadRankList },
            { ETArena::checkListOK, &CmdArena::showRankList },
            { ETArena::checkHelp, &CmdArena::showHelp },
            { ETArena::checkuser, &CmdArena::showOpponent },
            { ETArena::fightuser, &CmdArena::fight },
            { ETArena::getreward, &CmdArena::getReward },
            { ETArena::removefail, &CmdArena::removeFailTime },
            { ETArena::checkMygenDetail, &CmdArena::showOwnGeneral },
            { ETArena::removeMygen, &CmdArena::removeGeneral },
            { ETArena::attentionuser, &CmdArena::follow },
            { ETArena::addMyGens, &CmdArena::addGenerals },
            { ETArena::despise, &CmdArena::despise },
        });
    if (!isKnown)
        logLine("the arena has no order " + name);
}

void CmdArena::close() { view.hideUi(moduleName); }

void CmdArena::loadRankList() { proxy()->GetRankList(); }

void CmdArena::showRankList(const Value& body) { arena::getInstance().ShowListMainUI(body["data"]); }

void CmdArena::showHelp() { ShowWeb(HelpType::GetHelpUrl(HelpType::helpType_arena)); }

void CmdArena::showOpponent(const Value& body) { arena::getInstance().ShowDetailMainUI(body["checkUser"]); }

void CmdArena::getReward() { proxy()->GetReward(); }

void CmdArena::follow(const Value& body)
{
    // Without the chat's proxy the order has no effect.
    if (const auto chat = GetProxy<ProxyChatroom>(ModuleName::chatroom, ChatroomProxyType::chatroom))
        chat->AddAttention(body["checkUser"]["id"].toText(), 0);
}

void CmdArena::showOwnGeneral(const Value& body)
{
    const auto keys = body["mygens"].items();
    // nowselect counts the slots with their gaps, but the details need an index into the list
    // without gaps. With the slots "a", "", "b" and slot 2 selected, "b" is found at index 1. A
    // key that is not found selects the first general.
    const auto selected = std::ranges::find(keys, body["mygensorignal"][body["nowselect"]]);
    auto& shown = switchGenDetails::getInstance();
    // The settings object is shared, so what an earlier opener left in it is cleared before the
    // new values are set.
    shown.clearStyle();
    shown.UID = ownUid();
    shown.gid = body["mygens"];
    shown.defaultShowSelect = switchGenDetails::DETAIL;
    shown.gidIndex = selected == keys.end() ? 0 : static_cast<int>(selected - keys.begin());
    StartModule(ModuleName::genDetails);
}

void CmdArena::removeGeneral(const Value& body)
{
    // Works on a new list, so the list in the notice stays as it was. The slot is emptied and not
    // erased, which keeps the other generals in their places.
    const auto slots = list(body["mygensorignal"].items());
    if (slots.has(body["nowselect"]))
        slots.set(body["nowselect"], "");
    proxy()->SetMyGens(slots);
}

void CmdArena::fight(const Value& body)
{
    // This is the answer to the question about buying a fight. The opponent is read from the body
    // that began the order, which takeConfirmation() returns only for a yes.
    if (!isAtStart()) {
        if (const auto order = takeConfirmation(body))
            proxy()->BuyFightNum(order["fightUID"].toText(), order["fightRank"].toInt());
    } else if (body["jjcNum"].toInt() <= 0) {
        confirm(LanguageInfo::text(
            "arena_hasnofighttime", { { "@cost", Cost::text(pubinfo()["arenaBuyFightCost"].toNumber()) } }));
    } else {
        proxy()->FightUser(body["fightUID"].toText(), body["fightRank"].toInt());
        // No question was asked, so no answer will come to end the order; it is released here.
        logic()->releaseLogic();
    }
}

void CmdArena::removeFailTime(const Value& body)
{
    if (isAtStart())
        confirm(
            LanguageInfo::text("arena_removefailtip", { { "@money", std::to_string(body["failtime"].toInt() + 1) } }),
            "cityDetailRepairMessageCancel", "cityDetailRepairMessageSure");
    else if (takeConfirmation(body))
        proxy()->RemoveFailTime();
}

void CmdArena::despise(const Value& body)
{
    if (!isAtStart()) {
        if (const auto order = takeConfirmation(body))
            proxy()->DespiseOthers(order["targetUID"].toText());
        return;
    }
    std::string cost;
    // The names stand in the order of the entries of arenaDespiseCost, which share their index.
    // Zero prices are left out: 100, 0, 5 gives two parts with one separator between them.
    for (const auto& [index, unit] : list({ "gameMoney", "foods", "userMoney" }).fields())
        if (const auto price = pubinfo()["arenaDespiseCost"][index]; price.toInt() != 0)
            cost += (cost.empty() ? "" : "、") + price.toText() + LanguageInfo::text(unit.toText());
    confirm(LanguageInfo::text("arena_DespiseSureTip", { { "@cost", cost } }));
}

void CmdArena::addGenerals(const Value& body)
{
    if (isAtStart())
        return chooseGenerals(body);
    // Read before takeConfirmation() releases the order. Entry 0 is the body that began it, and
    // entry 1 is the answer from the list of generals.
    const auto received = logic()->curLogic->datas;
    const auto chosen = received[1]["selectGens"];
    // The list has just answered with a selection, so the time limit must be confirmed before the
    // team changes. An empty selection goes on to takeConfirmation(), which finds no yes in it and
    // just ends the order.
    if (received.size() == 2 && chosen.size())
        return confirm(LanguageInfo::text(
            "arena_gensTimeLimit", { { "@time", std::to_string(pubinfo()["arenaRemoveLimit"].toInt()) } }));
    if (received.size() > 2 && !body.has("btnSltIndex"))
        return; // the list reports that it has closed while the message box is still open
    if (takeConfirmation(body)) // others of the team may have been lost while the player chose
        fillSlots(ArenaRules::teamSlots(playerData(Root::generals)), chosen);
    // chooseGenerals() has hidden the arena, so it is opened again after a yes, a no or an empty
    // selection.
    StartModule(moduleName);
}

void CmdArena::chooseGenerals(const Value& order)
{
    // Limits the selection to the gaps in the team: with 3 generals in it, 2 more can be chosen.
    const int freeSlots = ArenaConstInfo::teamSize - static_cast<int>(order["mygens"].size());
    auto& item = switchGenDisplay::getInstance().getItem();
    item.clearStyle();
    item.UID = ownUid();
    item.switch_showCity = list();
    item.switch_showMaster = list({ -1 });
    item.switch_hideMyGenInJail = true;
    item.switch_hideGensById = list();
    // Generals who are in the team already are hidden, so none can be chosen twice. The list wants
    // their numbers, while the order holds their keys.
    for (const auto& key : order["mygens"].items())
        item.switch_hideGensById.push(numberOfKey(key));
    item.control_selectMaxGensNum = freeSlots;
    item.control_selectGensTip = LanguageInfo::text("arena_genlisttip", { { "@num", std::to_string(freeSlots) } });
    item.control_noSelectGensTip = LanguageInfo::text("arena_genlistNogens");
    item.sort_SortPowClass = GenSort::csort_ByCurCombatPower;
    item.openerModuleName = moduleName;
    // Together with the module's name, this sends the selection back to this command, where it
    // continues the order.
    item.openerCommandName = ArenaCommandName;
    item.openerParamsArr = list({ order });

    // Set the status first: an empty list of generals answers at once, which reopens the arena.
    logic()->curLogic->status = ProxyLogicProcessController::Logic_Progress;
    view.hideUi(moduleName);
    StartModule(ModuleName::genList);
}

void CmdArena::fillSlots(const Value& slots, const Value& ids)
{
    auto filled = slots.items();
    // Each general takes the first gap that is left, and those who find none are dropped. With the
    // slots "a", "", "b", "", "" the first goes to slot 1 and the second to slot 3.
    for (const auto& id : ids.items())
        if (const auto gap = std::ranges::find(filled, Value("")); gap != filled.end())
            *gap = generalKey(id);
    proxy()->SetMyGens(list(filled));
}

void CmdArena::confirm(const std::string& question, const char* noKey, const char* yesKey)
{
    auto& order = *logic()->curLogic;
    // Must be set before the answer arrives, or the method would take the answer for a new order
    // and ask again.
    order.status = ProxyLogicProcessController::Logic_Progress;
    AddMsg(question,
        { .btns = { LanguageInfo::text(noKey), LanguageInfo::text(yesKey) },
            .callBackEvtType = ArenaCommandName,
            .callBackModuleName = moduleName,
            .paramArr = list({ order.datas[0] }) });
}

Value CmdArena::takeConfirmation(const Value& answer)
{
    // Kept in a local variable because the next line gives up the current order.
    const auto order = logic()->curLogic->datas[0];
    logic()->releaseLogic();
    // A body without btnSltIndex counts as a no.
    return answer["btnSltIndex"] == 1 ? order : Value();
}

bool CmdArena::isAtStart() const { return logic()->curLogic->status == ProxyLogicProcessController::Logic_Start; }

Ref<ProxyLogicProcessController> CmdArena::logic() const
{
    return GetProxy<ProxyLogicProcessController>(moduleName, ProxyArenaType::logic);
}

Ref<ProxyArena> CmdArena::proxy() const { return GetProxy<ProxyArena>(moduleName, ProxyArenaType::arena); }

}
