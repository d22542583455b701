/*
 * Carries a war between the server and the fight's screen. A granted war becomes an order that
 * starts the duel; the duel's reports then go out through SendFightData, and an accepted reply is
 * handed to the report's callback. A final report that gets no answer is kept in unsentReport. If
 * the server then offers the war with the same rndStr again, the player is asked to send that
 * report instead of fighting a second time. GetGift settles the reward cards afterwards.
 */
#include "ProxyFight.h"

#include "app/BusinessType.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "app/View.h"
#include "module/fight/constInfo/FightNames.h"
#include "module/fight/stateswitch/switchFight.h"
#include "runtime/data/Json.h"
#include "runtime/text/Markup.h"
#include "words/words.h"

namespace game {

void ProxyFight::loadPHPForFight(
    const std::string& cid, const Value& gens, const std::string& uid, const std::string& activity)
{
    send(BusinessType::GoToFight,
        record({ { "warcityid", cid }, { "attackgidarr", gens }, { "waruid", uid }, { "activetyID", activity } }),
        { .once = true,
            .handOn = Sending::HandOn::nothing,
            .onReply = handler(this, &ProxyFight::onFightReply),
            .unreadableText = "",
            .onFailure = handler(this, &ProxyFight::onFightLost) });
    // The request takes the first half of the bar; CFight::refresh goes on from there while the
    // duel loads.
    ShowPct(50, fightLoadingKey, LanguageInfo::text("load_tip_fightinfo"));
}

void ProxyFight::onFightReply(const Value& reply)
{
    const auto war = reply["returndata"]["main7"];
    // A reply can be accepted and still hold no active war. Either way no duel will take over the
    // bar, so it is hidden here.
    if (!isOk(reply) || war["isAct"] != 1) {
        const auto answer = replyText();
        HidePct();
        ReturnUpData(reply["update"]);
        return explainRefusal(reply, answer);
    }
    // The duel of this war is already over and only its result is missing, so no start order goes
    // out.
    if (isFought(war)) {
        HidePct();
        takeReply(reply);
        return askToSendAgain();
    }
    // Acts with "msg" anywhere in their text travel with the war and wait until the duel has
    // loaded; the others run now. Both lists keep the server's order.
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
    HidePct();
    // Only an answer that arrived but could not be used has text to show. The empty reply holds no
    // acts, so explainRefusal shows that text.
    if (hasReply())
        explainRefusal({}, replyText());
    GetFightData(); // the server may have begun the war
}

void ProxyFight::SendFightData(const Value& data, const Value& callBack, bool isLast)
{
    // Bound to both handlers, so that onReportLost can keep all that a second sending needs, the
    // callback included.
    const auto report = record({ { "data", data }, { "callBackFun", callBack }, { "isLast", isLast } });
    send(isLast ? BusinessType::FightSendOver : BusinessType::FightSendData, data,
        { .tip = !isFightShown(), // a report that is sent again from the map
            .handOn = Sending::HandOn::nothing,
            .onReply = handler(this, &ProxyFight::onReportReply, report),
            .unreadableText = "",
            .lostText = "",
            .onFailure = handler(this, &ProxyFight::onReportLost, report) });
}

void ProxyFight::onReportReply(const Value& report, const Value& reply)
{
    // Even a refusal is an answer, so the kept report is dropped before the reply is checked.
    if (report["isLast"] && isFought(report["data"])) // it can be another lord's, who has logged in meanwhile
        unsentReport = {};
    if (!isOk(reply)) {
        explainRefusal(reply, writeJson(reply));
        ReturnUpData(reply["update"]);
        return closeFight();
    }
    // Stored before the callback runs and before the module may start, because GiftBox reads the
    // cards from there.
    if (reply["returndata"])
        switchFight::getInstance().garbageArr = reply["returndata"]["garbageArr"];
    takeReply(reply);
    report["callBackFun"](reply);
    if (report["isLast"] && report["data"]["isFail"] == 0 && !isFightShown())
        StartModule(moduleName); // to offer the cards, as the duel was closed without them
}

void ProxyFight::onReportLost(const Value& report)
{
    // A lost interim report is passed over; only the final one is worth keeping, as isFought
    // compares wars with it.
    if (!report["isLast"])
        return;
    // Must be set before askToSendAgain, which puts unsentReport into the message's parameters.
    unsentReport = report;
    askToSendAgain();
    closeFight();
}

void ProxyFight::askToSendAgain() const
{
    // The answer comes back as an order to the module and not as a callback into the screen, which
    // closeFight may have closed by then.
    AddMsg(LanguageInfo::text("shell_load_php_fighterror"),
        { .btns = { LanguageInfo::text("systemAgain"), LanguageInfo::text("buts_cancel") },
            .callBackEvtType = FightEventType::FightOrder,
            .callBackModuleName = moduleName,
            .paramArr = list({ FightEventType::Order_sendData_retry, unsentReport }) });
}

void ProxyFight::GetGift(const Value& buyArr, const Value& callBack, int sec)
{
    send(BusinessType::FightOverGetGift, record({ { "sec", sec }, { "buyArr", buyArr } }),
        { .once = true,
            .tip = true,
            .handOn = Sending::HandOn::actsThenUpdates,
            .onReply = handler(this, &ProxyFight::onGiftReply, buyArr, callBack) });
}

void ProxyFight::onGiftReply(const Value& buyArr, const Value& callBack, const Value& reply)
{
    if (!callBack)
        return;
    // The server's own list of removed cards wins; the one that was sent serves if the reply has
    // none.
    callBack(record({ { "buyArr", reply["returndata"]["buyArr"].otherwise(buyArr) }, { "ok", isOk(reply) } }));
    if (isOk(reply))
        SetNotice(moduleName, FightEventType::Order_msgOk);
}

void ProxyFight::GetFightData()
{
    send(BusinessType::GETINFO_USER, record({ { "p", list({ "7|" }) }, { "uid", ownUid() } }),
        { .tip = true,
            .handOn = Sending::HandOn::nothing,
            .onOk = handler(this, &ProxyFight::onPreparedFight),
            .quiet = true });
}

void ProxyFight::onPreparedFight(const Value& reply)
{
    const auto war = reply["returndata"]["7"];
    if (war["isAct"] != 1)
        return;
    // The same choice as in onFightReply, but the question is not put on top of an open message
    // box, which may be this very question.
    if (!isFought(war))
        postOrder(FightEventType::FightOrder, FightEventType::Order_startFightMovie, record({ { "data", war } }));
    else if (!View::getInstance().isShown(ModuleName::msgbox))
        askToSendAgain();
}

bool ProxyFight::isFought(const Value& war) const
{
    // Without an unsent report no war counts as fought, whatever its rndStr.
    return unsentReport && unsentReport["data"]["rndStr"] == war["rndStr"];
}

void ProxyFight::explainRefusal(const Value& reply, const std::string& answer)
{
    // The raw answer is escaped so that markup in it shows as plain text.
    if (reply["act"].size())
        ReturnAct(reply["act"]);
    else
        AddMsg(LanguageInfo::text("shell_load_php_return_error") + escaped(answer));
}

bool ProxyFight::isFightShown() const { return View::getInstance().isShown(moduleName); }

void ProxyFight::closeFight()
{
    if (!isFightShown())
        return;
    // The duel is ended first and the screen closed second, the same order as in CFight::giveUp.
    postOrder(FightEventType::FightOrder, FightEventType::Order_finishFightMovie);
    postOrder(FightEventType::FightOrder, FightEventType::Order_close);
}

}
