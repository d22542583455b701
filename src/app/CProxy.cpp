/*
 * Sends a proxy's requests to the game server and hands the replies to its callbacks. `send` notes
 * a request as pending and passes it to `ServerInterface`; the answer comes back through
 * `onAnswer` or `onFailure`, then `onSentReply` or `onSentLost`. The login count at the time of
 * sending travels along, so that a reply to an earlier login is dropped before it reaches a
 * callback. Updates and acts leave as notices to the shell, and lost replies share one message
 * where possible.
 */
#include "CProxy.h"

#include "BusinessType.h"
#include "ConstInfo.h"
#include "Facade.h"
#include "LanguageInfo.h"
#include "ModuleName.h"
#include "Notice.h"
#include "ShellNames.h"

#include "runtime/data/Json.h"
#include "services/Envelope.h"

namespace game {

namespace {

/** Counts logins, so that a reply to an earlier login can be dropped, even when it was the same player's. */
struct Logins final : Object {
    int count = 0;
};

int currentLogin() { return single<Logins>().count; }

/** The types whose replies change none of the player's data. Any other reply that is lost leaves it out of date. */
constexpr int harmlessTypes[] {
    BusinessType::GETINFO_USER,
    BusinessType::GETINFO_CFG,
    BusinessType::GET_ALLCFGVER,
    BusinessType::AdviseGetName,
    BusinessType::GetList,
    BusinessType::RefreshDomainData,
    BusinessType::GetDeadlyAreaList,
    BusinessType::FightSendData,
    BusinessType::FightCheckCondition,
    BusinessType::continueslyLoad,
    BusinessType::Get_AI_Tip,
    BusinessType::ShopSaleProps,
    BusinessType::necromancy_getdata,
    BusinessType::useraccount_remember,
    BusinessType::LotteryRecord,
    BusinessType::Arena_rank,
    BusinessType::Arena_myrank,
    BusinessType::challenge_worldBoss,
    BusinessType::group_getAll,
    BusinessType::group_HateList,
    BusinessType::group_rank,
};

/** With some types, the parameters tell an order from a question. */
bool mayChangeData(int type, const Value& info)
{
    if (type == BusinessType::CITY_UP_OR_MONEY)
        return !info["getTax"]; // a preview
    if (type == BusinessType::honour)
        return info["usetype"] == 1; // claims one
    if (type == BusinessType::Get_Or_Dlt_Msg)
        return info.has("delID");
    return std::ranges::find(harmlessTypes, type) == std::end(harmlessTypes);
}

/** The message about a lost reply that waits or is shown. */
struct OpenMessage final : Object {
    Weak<Object> mark; // exists as long as the message
    bool warns = false; // that an order may have been carried out
};

/** One message stands for all replies that are lost until the player has closed it, if it says enough. */
void tellLoss(
    const BasePatterns& sender, int type, const std::string& info, const Sending& how, const std::string& text)
{
    if (how.quiet)
        return;
    // Sent even if the caller wants no text; only `quiet` holds it back.
    sender.SetNotice(ModuleName::shell, ShellEventType::LossTold);
    if (text.empty())
        return;
    const bool mayBeDone = mayChangeData(type, readJson(info));
    auto& open = single<OpenMessage>();
    // A message that warns covers both kinds of loss. One that doesn't is enough only for a
    // harmless request: if an order is lost then, false >= true fails and a second message is
    // added.
    if (open.mark.lock() && open.warns >= mayBeDone) // it may wait in the queue of a box that two fingers have closed
        return sender.StartModule(ModuleName::msgbox);
    const auto mark = make<Object>();
    open.mark = mark.get();
    open.warns = mayBeDone;
    sender.AddMsg(mayBeDone ? text + "<br>" + LanguageInfo::text("shell_orderMayBeDone") : text, { .paramArr = mark });
}

// Takes the type and parameters from the request itself, so that it also works for requests that a
// proxy passes to `ServerInterface` without `send`.
void reportLoss(const WebRequest& request)
{
    const int type = request.data["type"].toInt();
    if (mayChangeData(type, BaseFun::PhpInfoDecode(request.data["info"].toText(), true)))
        Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::LostReply, type);
}

}

// Pending entries stay in each proxy's list, but no longer match the new count; the proxy's next
// `send` that goes ahead erases them.
void CProxy::EndLogin() { ++single<Logins>().count; }

bool CProxy::send(int type, const Value& info, const Sending& how)
{
    // With `once` the type alone decides, and `again` has no effect. Otherwise the parameters
    // count too, compared as JSON text: while {"id":1} is pending, {"id":2} of the same type still
    // goes out, but a second {"id":1} needs `again`.
    if (!info || (how.once ? isWaitingFor(type) : !how.again && isWaitingFor(type, info)))
        return false;
    const Waiting request { type, writeJson(info), currentLogin() };
    // The answers to these are dropped before `endWaiting`, so nothing else would remove the
    // entries.
    std::erase_if(waiting, [](const auto& other) { return other.login != currentLogin(); });
    // Noted before the request goes out, so that `endWaiting` finds the entry however early the
    // answer comes.
    waiting.push_back(request);
    if (how.tip)
        ShowLoadingTip();
    ServerInterface(type, info, handler(this, &CProxy::onSentReply, request, how),
        handler(this, &CProxy::onSentLost, request, how), how.progress);
    return true;
}

bool CProxy::isWaitingFor(int type) const
{
    return std::ranges::any_of(
        waiting, [&](const auto& request) { return request.type == type && request.login == currentLogin(); });
}

bool CProxy::isWaitingFor(int type, const Value& info) const
{
    return std::ranges::find(waiting, Waiting { type, writeJson(info), currentLogin() }) != waiting.end();
}

bool CProxy::isOk(const Value& reply) { return reply[ConstInfo::LOAD_MSG] == ConstInfo::LOAD_SUCCESS; }

void CProxy::endWaiting(const Waiting& request, const Sending& how)
{
    std::erase(waiting, request);
    if (how.tip)
        HideLoadingTip();
}

void CProxy::onSentReply(const Waiting& request, const Sending& how, const Value& reply)
{
    // The entry goes first, so that the callbacks below can send the same request again without
    // being refused as a duplicate.
    endWaiting(request, how);
    if (!reply) {
        tellLoss(*this, request.type, request.info, how,
            how.unreadableText.value_or(LanguageInfo::text("shell_load_php_return_error")));
        how.onFailure();
        return;
    }
    how.before(reply);
    if (how.handOn == Sending::HandOn::updatesThenActs) {
        takeReply(reply);
    } else if (how.handOn == Sending::HandOn::actsThenUpdates) {
        ReturnAct(reply["act"]);
        ReturnUpData(reply["update"]);
    }
    if (request.login != currentLogin()) // an act of this reply has ended it
        return;
    how.onReply(reply);
    if (isOk(reply))
        how.onOk(reply);
}

void CProxy::onSentLost(const Waiting& request, const Sending& how)
{
    endWaiting(request, how);
    // The bar is otherwise hidden only when the progress reaches 100 percent, which a failed
    // request may never do.
    if (how.progress)
        HidePct();
    tellLoss(*this, request.type, request.info, how, how.lostText.value_or(LanguageInfo::text("shell_load_php_error")));
    how.onFailure();
}

int CProxy::ServerInterface(
    int type, const Value& info, const Reply& ok, const CNetItem::Failure& err, bool showProgress)
{
    // Nothing is sent in these two cases: -1 stands for missing parameters, 0 for a missing
    // callback.
    if (!info)
        return -1;
    if (!ok || !err)
        return 0;
    const auto request = gameRequest(type, info);
    request->data.set("version", ConstInfo::GET_AppVersion);
    CNetItem::Progress progress;
    if (showProgress)
        progress = handler(this, &CProxy::LoadProgress);
    // The login is read now and bound to both handlers, which compare it with the count at the
    // time of the answer.
    return LoadURL(request, CNetItem::TYPE_TEXT, handler(this, &CProxy::onAnswer, currentLogin(), ok),
        handler(this, &CProxy::onFailure, currentLogin(), err), progress, toServer);
}

void CProxy::onAnswer(int login, const Reply& ok, const Value& answer, const Ref<WebRequest>& request)
{
    if (login != currentLogin())
        return;
    // Kept just while `ok` runs, for callbacks that need `replyText` or `hasReply`. These can thus
    // tell an empty answer from none, though the decoded reply may be absent in both cases.
    answerText = answer.as<WebAnswer>()->data;
    const auto reply = BaseFun::PhpInfoDecode(answerText.text());
    if (reply)
        SetNotice(ModuleName::shell, ShellEventType::Answered);
    else
        reportLoss(*request);
    // An unreadable answer comes here as well, as an absent reply, so every `ok` must be ready for
    // that.
    ok(reply);
    answerText = {};
}

void CProxy::onFailure(
    int login, const CNetItem::Failure& err, const std::string& message, const Ref<WebRequest>& request)
{
    if (login != currentLogin())
        return;
    // Reported before the callback runs, and whatever the sender's `quiet` says, since the
    // player's data may now be out of date.
    reportLoss(*request);
    err(message, request);
}

void CProxy::LoadProgress(int percent, const Ref<WebRequest>& request)
{
    // 99 is the last value shown; from 100 on the bar is hidden.
    if (percent < 100)
        ShowPct(percent, request->url, LanguageInfo::text("loading_Now"));
    else
        HidePct();
}

void CProxy::ReturnUpData(const Value& updates) const
{
    // Without entries no notice is sent, so listeners needn't expect an empty list.
    if (updates.size())
        SetNotice(ModuleName::shell, ShellEventType::UpData, updates);
}

void CProxy::ReturnAct(const Value& acts) const
{
    if (acts.size())
        SetNotice(ModuleName::shell, ShellEventType::ActOrder, acts);
}

// `onSentReply` calls this only with a readable reply, so the message here is for proxies that
// call it themselves.
bool CProxy::takeReply(const Value& reply) const
{
    if (!reply) {
        AddMsg(LanguageInfo::text("shell_load_php_return_error"));
        return false;
    }
    ReturnUpData(reply["update"]);
    ReturnAct(reply["act"]);
    return true;
}

void CProxy::registerProxy(const std::string& module, const std::string& proxy)
{
    // Lets the `GetProxy` template reach the facade without the header having to include it.
    Facade::getInstance().registerProxy(module, proxy);
}

}
