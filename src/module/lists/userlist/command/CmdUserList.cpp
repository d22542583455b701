/*
 * Carries out the orders of the player list, from opening and closing it to visiting, following or
 * cursing another lord. execute() receives two kinds of notice: an order, which is dispatched by
 * its type, and the answer to a question asked earlier. Orders with a price go through confirm(),
 * which packs the order into the message box; the box sends it back to this same command, and
 * takeAnswer() calls the net proxy. Nothing is kept here in between, so the order itself has to
 * carry what the request needs.
 */
#include "CmdUserList.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "app/ShellNames.h"
#include "app/View.h"
#include "module/chatRoom/constInfo/ChatroomNames.h"
#include "module/chatRoom/proxy/ProxyChatroom.h"
#include "module/lists/genlist/command/genListEventType.h"
#include "module/lists/userlist/constInfo/UserListNames.h"
#include "module/lists/userlist/stateswitch/switchUserlist.h"
#include "module/mainuibtn/stateswitch/switchMainUi.h"
#include "module/mainuibtn/ui/MainUIBtn.h"
#include "module/map/stateswitch/switchMap.h"
#include "module/shell/lookUps.h"
#include "services/Utilities.h"
#include "words/words.h"

namespace game {

namespace {

std::string returnNewTip(const char* key, double cost, double seconds, const Value& count = {})
{
    // 172800 seconds read as 2 days, but 86400 is not more than one day and reads as 24 hours.
    const double days = seconds / 86400;
    return LanguageInfo::text(key,
        { { "@cost", Cost::amount(cost) }, { "@uint", Cost::unit(cost) },
            { "@time", std::to_string(Value(days > 1 ? days : seconds / 3600).toInt()) },
            { "@timeU", LanguageInfo::text(days > 1 ? "time_day" : "time_hour") },
            { "@num", count ? count.toText() : "0" } });
}

}

Ref<ProxyUserListNet> CmdUserList::net() const
{
    return GetProxy<ProxyUserListNet>(moduleName, UserListProxyName::UserListNet);
}

void CmdUserList::execute(const NoticeEvent& notice)
{
    using namespace ETUserList;
    const auto& body = notice.body;
    // confirm() hands its pair to the box as paramArr, and the answer arrives with it in `param`,
    // so this is tested before the type.
    if (body["param"])
        return takeAnswer(body);
    dispatch<CmdUserList>(body["type"], body,
        { { Start, &CmdUserList::start }, { ReOpen, &CmdUserList::reopen }, { Close, &CmdUserList::close },
            { getUserInfoStart, &CmdUserList::askList }, { RefreshDomainDataStart, &CmdUserList::askRelations },
            { getdata_group, &CmdUserList::askGuildEnemies }, { getLifedeathData, &CmdUserList::askArea },
            { refreshLifedeath, &CmdUserList::askArea }, { loadEnemyData, &CmdUserList::askCurses },
            { logicNameOf(But_Attention), &CmdUserList::follow },
            { logicNameOf(But_DelAttention), &CmdUserList::unfollow },
            { logicNameOf(But_ChangeWorld), &CmdUserList::visit },
            { logicNameOf(help_listType), &CmdUserList::explain }, { logicNameOf(curseMyEnemy), &CmdUserList::curse },
            { logicNameOf(grudgeMyEnemy), &CmdUserList::grudge },
            { logicNameOf(quitLifeDeath), &CmdUserList::leaveArea } });
}

void CmdUserList::start(const Value& body)
{
    auto& item = switchUserlist::getInstance().curItem;
    // Stored even when null, so a notice without an item clears the current one and starts
    // nothing.
    item = Ref<UserListItem>(body["item"].as<UserListItem>());
    if (item)
        StartModule(moduleName);
}

void CmdUserList::close()
{
    if (!isOwnWorld()) {
        // The player's own world is made current before the notice, so its receivers already find
        // the new uid.
        ConstInfo::getInstance().currentMapUid = ownUid();
        SetNotice(ModuleName::shell, ShellEventType::WordChange);
        StartModule(ModuleName::mainuimsg);
    }
    view.hideUi(moduleName);
    switchMainUi::getInstance().setType(switchMainUi::TYPE_1st);
    switchMap::getInstance().clearStyle();
    for (const auto* module : { ModuleName::mainuibtn, ModuleName::map, ModuleName::mainuimsg, ModuleName::MsgLine })
        StartModule(module);
}

void CmdUserList::askList(const Value& body)
{
    net()->GetList(body["territory_type"].toInt(), body["territory_num"].toInt(), body["territory_stamp"].toInt());
}

void CmdUserList::changeAttention(const Value& uid, int act)
{
    // The proxy may be absent; then the order has no effect.
    if (const auto chat = GetProxy<ProxyChatroom>(ModuleName::chatroom, ChatroomProxyType::chatroom))
        chat->AddAttention(uid.toText(), act);
}

void CmdUserList::visit(const Value& body)
{
    ConstInfo::getInstance().currentMapUid = body["data"]["uid"].toText();
    view.hideUi(moduleName);
    SetNotice(ModuleName::shell, ShellEventType::WordChange, body["data"]);
}

void CmdUserList::explain(const Value& body)
{
    using enum UserListItem::Type;
    for (const auto& [kind, area] : { std::pair { Type_My, "my" }, { Type_Ace, "my" }, { Type_Fans, "care" },
             { Type_Care, "mycare" }, { Type_Enemy, "enemy" }, { Type_Strategy, "strategy" },
             { Type_Group, "groupenemy" }, { Type_LifeAndDeath, "lifedeath" } })
        if (body["data"]["userType"].toInt() >> kind & 1)
            return ShowExpound(LanguageInfo::text("default_msg_title"),
                LanguageInfo::text(std::string("userList_help_") + area + "Area"), "", {}, false);
}

// Counts the curses begun in the current month by server time. The times are in seconds, so they
// are scaled to milliseconds for the formatter.
int CmdUserList::GetCurseTimes(const Value& times)
{
    const auto monthOf = [](double seconds) { return BaseFun::GetDatebyFormat(seconds * 1000, "m", true); };
    return static_cast<int>(std::ranges::count_if(
        times.items(), [&](const Value& time) { return monthOf(time.toNumber()) == monthOf(serverSeconds()); }));
}

// A curse that still runs blocks a new one. Otherwise the monthly limit decides: with a limit of
// 3, a third curse is offered normally, while a fourth is refused if `canforceTime` is 0 and
// offered as a forced one if it isn't.
void CmdUserList::curse(const Value& body)
{
    const auto data = body["data"], curses = data["enemyhasCursed"];
    const auto ask = [&](const char* text, const char* title) {
        confirm(
            returnNewTip(text, data["curseCost"].toNumber(), data["curseTime"].toNumber(), data["canbeCursetimesPerM"]),
            LanguageInfo::text(title), ETUserList::curseMyEnemyOK, body);
    };
    if (serverSeconds() < curses["endTime"].toNumber())
        return AddMsg(LanguageInfo::text("userlist_beingCursed"));
    if (!isSet(curses["endTime"]) || GetCurseTimes(curses["beginTimeArr"]) < data["canbeCursetimesPerM"].toInt())
        return ask("genList_tip_curseEnemy", "userList_expButsName_curse");
    if (data["canforceTime"].toInt() == 0)
        return AddMsg(LanguageInfo::text("userlist_canotCurse"));
    // Has to be set before the question, since the order travels through the box and takeAnswer()
    // reads the mark from it.
    body.set("forceCurse", 1);
    ask("userlist_forceCurseTip", "userlist_forceCurse");
}

void CmdUserList::grudge(const Value& body)
{
    confirm(returnNewTip(
                "userlist_yuannianTip", body["data"]["grudgeCost"].toNumber(), body["data"]["grudgeTime"].toNumber()),
        LanguageInfo::text("userlist_yuanmianEnemy"), ETUserList::grudgeMyEnemyOK, body);
}

void CmdUserList::leaveArea(const Value& body)
{
    const double cost = pubinfo()["outDieAreaMonney"].toNumber();
    confirm(filledText("userlist_quitLifedeathTip",
                { { "@cost", Cost::amount(cost) }, { "@unit", Cost::unit(std::trunc(cost)) } }),
        "", ETUserList::quitLifeDeathOK, body);
}

// The order of the buttons matters: cancel is 0 and sure is 1, the index that takeAnswer() takes
// for a yes. The pair in paramArr comes back as param[0], the question, and param[1], the order.
void CmdUserList::confirm(const std::string& text, const std::string& title, const char* answer, const Value& order)
{
    AddMsg(text,
        { .title = title,
            .btns = { LanguageInfo::text("buts_cancel"), LanguageInfo::text("buts_sure") },
            .callBackEvtType = UserListCommandName,
            .callBackModuleName = moduleName,
            .paramArr = list({ answer, order }) });
}

void CmdUserList::takeAnswer(const Value& answer)
{
    const auto question = answer["param"][0], order = answer["param"][1];
    const bool isYes = answer["btnSltIndex"].toInt() == 1;
    // This is the one question where a no needs work too, because the menu's choice has to be put
    // back.
    if (question == ETUserList::enterLifeDeathBack)
        isYes ? net()->Getindiearea(ProxyUserListNet::enterArea) : restoreMenuChoice();
    else if (isYes && question == ETUserList::quitLifeDeathOK)
        net()->Getindiearea(ProxyUserListNet::leaveArea);
    else if (isYes && question == ETUserList::curseMyEnemyOK)
        net()->CurseMyEnemy(order["data"]["uid"].toText(), order["forceCurse"].toInt());
    else if (isYes && question == ETUserList::grudgeMyEnemyOK)
        net()->GrudgeMyEnemy(order["data"]["uid"].toText());
}

void CmdUserList::restoreMenuChoice()
{
    auto& lists = switchUserlist::getInstance();
    // The allowed item becomes current again even if there is no menu to update.
    lists.curItem = lists.allowedItem;
    if (const auto menu = MainUIBtn::getInstance().menu)
        menu->UnResetType(false, true);
}

}
