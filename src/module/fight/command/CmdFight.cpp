/*
 * Takes a fight from its request to the return to the map. start() and getFightData() go to the
 * server through ProxyFight; startFightMovie() clears the screen and opens the duel with the data
 * it is handed; finishFightMovie() restores frame rate, map, main buttons and music. Questions to
 * the player run in two steps: a message box is opened with the next order in its paramArr, and
 * the answer comes back through execute() as a new notice.
 */
#include "CmdFight.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "app/ShellNames.h"
#include "app/View.h"
#include "module/fight/constInfo/FightNames.h"
#include "module/fight/proxy/ProxyFight.h"
#include "module/fight/stateswitch/switchFight.h"
#include "module/fightHandle/stateswitch/switchFightHandle.h"
#include "module/mainuibtn/stateswitch/switchMainUi.h"
#include "module/map/stateswitch/switchMap.h"
#include "module/shell/lookUps.h"
#include "module/shell/proxy/ProxyUser.h"
#include "module/shop/stateswitch/switchShop.h"
#include "services/SoundManager.h"
#include "words/words.h"

namespace game {

void CmdFight::execute(const NoticeEvent& notice)
{
    using namespace FightEventType;
    const auto& body = notice.body;
    // A box's answer is told apart by its param: param[0] names the order, and param[1], where
    // present, carries the body of the first request.
    dispatch<CmdFight>(body["param"] ? body["param"][0] : body["type"], body,
        {
            { Order_start, &CmdFight::start },
            { Order_startFightMovie, &CmdFight::startFightMovie },
            { Order_finishFightMovie, &CmdFight::finishFightMovie },
            { Order_keepOnFight, &CmdFight::keepOnFight },
            { Order_close, &CmdFight::close },
            { Order_sendData, &CmdFight::sendData },
            { Order_sendData_retry, &CmdFight::sendDataAgain },
            { Order_getFightData, &CmdFight::getFightData },
            { Order_getGift, &CmdFight::getGift },
            { Order_getGiftOK, &CmdFight::getGiftOK },
            { Order_gainIngots, &CmdFight::gainIngots },
        });
}

void CmdFight::start()
{
    const auto& fight = switchFight::getInstance();
    proxy()->loadPHPForFight(fight.switch_cid, fight.switch_genArr, fight.switch_uid, fight.switch_activetyID);
}

void CmdFight::startFightMovie(const Value& body)
{
    // A second notice during a duel is ignored; otherwise the cleanup below would clear away the
    // one that is running.
    if (!body["data"] || view.isShown(moduleName))
        return;
    switchMap::getInstance().isFightRelease = true;
    view.CleanUI({ .allLayers = true, .keptLayer = "system" });
    StartModule(ModuleName::clickring);
    SoundManager::getInstance().PlayBgm(false);

    auto& fight = switchFight::getInstance();
    // The switch is filled before StartModule(), so that the duel finds its data when it opens.
    fight.SetFightStateData(body["data"]);
    fight.msgArr = body["msgArr"];
    ConstInfo::getInstance().setFPS(ConstInfo::FrameRate_Fight);
    StartModule(moduleName);
}

void CmdFight::finishFightMovie()
{
    GetProxy<ProxyUser>(ModuleName::shell, ShellProxyName::UserData)->KillOtherUserData();
    auto& settings = ConstInfo::getInstance();
    settings.setFPS(ConstInfo::FrameRate_Nomal);
    HidePct();
    // This has to come before showMap(), so that the map opens for the player's own uid.
    settings.currentMapUid = settings.uid;
    showMap();
    switchMainUi::getInstance().setType(switchMainUi::TYPE_1st);
    for (const auto* module : { ModuleName::mainuibtn, ModuleName::mainuimsg, ModuleName::MsgLine })
        StartModule(module);
    switchFight::getInstance().isFightMovie = false; // needed after an aborted duel too, or the music stays off
    SoundManager::getInstance().PlayBgm();
}

void CmdFight::keepOnFight(const Value& body)
{
    auto& wizard = switchFightHandle::getInstance();
    // This method runs twice. With start it closes the duel and asks; the box's answer then brings
    // optionsSltIndex, where 0 repeats the attack and any other choice shows the map.
    if (body["start"]) {
        close();
        if (wizard.targetCityID.empty())
            return; // the fight was begun before this login, so the attack can't be repeated
        return AddMsg(LanguageInfo::text("fight_keepFight"),
            { .btns = { LanguageInfo::text("buts_sure") },
                .callBackEvtType = FightEventType::FightOrder,
                .callBackModuleName = moduleName,
                .options
                = { LanguageInfo::text("fight_keepFightCandDesc0"), LanguageInfo::text("fight_keepFightCandDesc1") },
                .paramArr = list({ FightEventType::Order_keepOnFight }) });
    }
    if (body["optionsSltIndex"] != 0)
        return showMap();
    // targetCityID stays while the values of the last attempt are reset, so the wizard starts over
    // for the same city.
    wizard.dispatchGensArr = list();
    wizard.isMatchFightConditions = switchFightHandle::notChecked;
    wizard.movingStatus = false;
    SetNotice(ModuleName::fightHandle, FightHandleCommandName);
}

void CmdFight::close() { view.hideUi(moduleName); }

void CmdFight::sendData(const Value& report)
{
    proxy()->SendFightData(report["data"], report["callBackFun"], bool(report["isLast"]));
}

void CmdFight::sendDataAgain(const Value& answer)
{
    // Button 0 sends again: param[1] is the whole earlier report, with the keys that sendData()
    // reads. Any other button sends nothing.
    if (answer["btnSltIndex"] == 0)
        sendData(answer["param"][1]);
}

void CmdFight::getFightData() { proxy()->GetFightData(); }

void CmdFight::getGift(const Value& body)
{
    if (body["all"] != GiftChoice::all)
        return proxy()->GetGift(body["buyArr"], body["callBackFun"], body["all"].toInt());

    // The sign decides which balance counts. A cost of -20 tests userMoney < 20, and then any
    // gameMoney from 0 up passes; a cost of 500 makes the first test userMoney < -500, so
    // gameMoney decides.
    const double cost = pubinfo()["getAllFightGiftsCost"].toNumber();
    const auto purse = playerData(Root::record);
    if (purse["userMoney"].toNumber() < -cost) // a negative cost is in ingots
        return AddMsg(LanguageInfo::text("shop_ingot_notEnough"),
            { .btns = { LanguageInfo::text("buts_gainUserMoney"), LanguageInfo::text("buts_sure") },
                .callBackEvtType = FightEventType::FightOrder,
                .callBackModuleName = moduleName,
                .paramArr = list({ FightEventType::Order_gainIngots }) });
    if (purse["gameMoney"].toNumber() < cost)
        return AddMsg(LanguageInfo::text("shop_copper_notEnough"));
    // Nothing is requested yet: body travels in paramArr, and getGiftOK() reads it from param[1].
    AddMsg(LanguageInfo::text("fight_takeAllRewards", { { "@cost", Cost::text(cost) } }),
        { .btns = { LanguageInfo::text("buts_cancel"), LanguageInfo::text("buts_sure") },
            .callBackEvtType = FightEventType::FightOrder,
            .callBackModuleName = moduleName,
            .paramArr = list({ FightEventType::Order_getGiftOK, body }) });
}

void CmdFight::getGiftOK(const Value& answer)
{
    const auto body = answer["param"][1];
    // The sure button is 1 here because cancel comes first in this box.
    if (answer["btnSltIndex"] == 1)
        proxy()->GetGift(body["buyArr"], body["callBackFun"], body["all"].toInt());
}

void CmdFight::gainIngots(const Value& answer)
{
    if (answer["btnSltIndex"] != 0)
        return;
    switchShop::getInstance().chooseIngotGoods();
    StartModule(ModuleName::shop);
}

void CmdFight::showMap()
{
    switchMap::getInstance().clearStyle();
    StartModule(ModuleName::map);
}

Ref<ProxyFight> CmdFight::proxy() const { return GetProxy<ProxyFight>(moduleName, FightProxyName::Fight); }

}
