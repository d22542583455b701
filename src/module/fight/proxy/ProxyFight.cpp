#include "ProxyFight.h"

#include "app/BusinessType.h"
#include "app/LanguageInfo.h"
#include "module/fight/constInfo/FightNames.h"
#include "module/fight/stateswitch/switchFight.h"
#include "runtime/data/Json.h"
#include "runtime/text/Markup.h"
#include "words/words.h"

namespace game {

void ProxyFight::loadPHPForFight(
    const std::string& cid, const Value& gens, const std::string& uid, const std::string& activity)
{
    ServerInterface(BusinessType::GoToFight,
        record({ { "warcityid", cid }, { "attackgidarr", gens }, { "waruid", uid }, { "activetyID", activity } }),
        handler(this, &ProxyFight::onFightReply), handler(this, &ProxyFight::onFightLost));
    ShowPct(50, fightLoadingKey, LanguageInfo::text("load_tip_fightinfo"));
}

void ProxyFight::onFightReply(const Value& reply)
{
    const auto war = reply["returndata"]["main7"];
    if (!isOk(reply) || war["isAct"] != 1) {
        const auto answer = replyText();
        HidePct();
        ReturnUpData(reply["update"]);
        return explainRefusal(reply, answer);
    }
    const auto messages = list(), otherActs = list();
    for (const auto& act : reply["act"].items())
        (act.text().find("msg") != std::string_view::npos ? messages : otherActs).push(act);
    const auto fields = record({ { "data", war } });
    if (messages.size())
        fields.set("msgArr", messages);
    postOrder(FightEventType::FightOrder, FightEventType::Order_startFightMovie, fields);
    ReturnUpData(reply["update"]);
    ReturnAct(otherActs);
}

void ProxyFight::onFightLost()
{
    AddMsg(LanguageInfo::text("shell_load_php_error"));
    HidePct();
}

void ProxyFight::SendFightData(const Value& data, const Value& callBack, bool isLast)
{
    ServerInterface(isLast ? BusinessType::FightSendOver : BusinessType::FightSendData, data,
        handler(this, &ProxyFight::onReportReply, callBack),
        handler(this, &ProxyFight::onReportLost,
            record({ { "data", data }, { "callBackFun", callBack }, { "isLast", isLast } })));
}

void ProxyFight::onReportReply(const Value& callBack, const Value& reply)
{
    if (!isOk(reply)) {
        explainRefusal(reply, reply ? writeJson(reply) : replyText());
        ReturnUpData(reply["update"]);
        return closeFight();
    }
    if (reply["returndata"])
        switchFight::getInstance().garbageArr = reply["returndata"]["garbageArr"];
    takeReply(reply);
    callBack(reply);
}

void ProxyFight::onReportLost(const Value& report)
{
    HideLoadingTip();
    if (!report["isLast"])
        return;
    AddMsg(LanguageInfo::text("shell_load_php_fighterror"),
        { .btns = { LanguageInfo::text("systemAgain"), LanguageInfo::text("buts_cancel") },
            .callBackEvtType = FightEventType::FightOrder,
            .callBackModuleName = moduleName,
            .paramArr = list({ FightEventType::Order_sendData_retry, report }) });
    closeFight();
}

void ProxyFight::GetGift(const Value& buyArr, const Value& callBack, int sec)
{
    ServerInterface(BusinessType::FightOverGetGift, record({ { "sec", sec }, { "buyArr", buyArr } }),
        handler(this, &ProxyFight::onGiftReply, buyArr, callBack),
        handler(this, &ProxyFight::onGiftLost, buyArr, callBack));
}

void ProxyFight::onGiftReply(const Value& buyArr, const Value& callBack, const Value& reply)
{
    ReturnAct(reply["act"]);
    if (!isOk(reply))
        return onGiftLost(buyArr, callBack);
    ReturnUpData(reply["update"]);
    if (!callBack)
        return;
    callBack(record({ { "buyArr", reply["returndata"]["buyArr"] }, { "ok", true } }));
    SetNotice(moduleName, FightEventType::Order_msgOk);
}

void ProxyFight::onGiftLost(const Value& buyArr, const Value& callBack)
{
    callBack(record({ { "buyArr", buyArr }, { "ok", false } }));
}

void ProxyFight::GetFightData()
{
    send(BusinessType::GETINFO_USER, record({ { "p", list({ "7|" }) }, { "uid", ownUid() } }),
        { .tip = true,
            .handOn = Sending::HandOn::nothing,
            .onOk = handler(this, &ProxyFight::onPreparedFight),
            .unreadableText = "",
            .lostText = "" });
}

void ProxyFight::onPreparedFight(const Value& reply)
{
    if (const auto war = reply["returndata"]["7"]; war["isAct"] == 1)
        postOrder(FightEventType::FightOrder, FightEventType::Order_startFightMovie, record({ { "data", war } }));
}

void ProxyFight::explainRefusal(const Value& reply, const std::string& answer)
{
    if (reply["act"].size())
        ReturnAct(reply["act"]);
    else
        AddMsg(LanguageInfo::text("shell_load_php_return_error") + escaped(answer));
}

void ProxyFight::closeFight()
{
    postOrder(FightEventType::FightOrder, FightEventType::Order_finishFightMovie);
    postOrder(FightEventType::FightOrder, FightEventType::Order_close);
}

}
