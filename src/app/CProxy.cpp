#include "CProxy.h"

#include "ConstInfo.h"
#include "Facade.h"
#include "LanguageInfo.h"
#include "ShellNames.h"

#include "services/Envelope.h"

namespace game {

namespace {

/** Tells the requests of one login from those of the next, also when the same player comes back. */
struct Logins final : Object {
    int count = 0;
};

int currentLogin() { return single<Logins>().count; }

}

void CProxy::EndLogin() { ++single<Logins>().count; }

int CProxy::ServerInterface(
    int type, const Value& info, const Reply& ok, const CNetItem::Failure& err, bool showProgress)
{
    if (!info)
        return -1;
    if (!ok || !err)
        return 0;
    const auto request = gameRequest(type, info);
    request->data.set("version", ConstInfo::GET_AppVersion);
    CNetItem::Progress progress;
    if (showProgress)
        progress = handler(this, &CProxy::LoadProgress);
    return LoadURL(request, CNetItem::TYPE_TEXT, handler(this, &CProxy::onAnswer, currentLogin(), ok),
        handler(this, &CProxy::onFailure, currentLogin(), err), progress, toServer);
}

void CProxy::onAnswer(int login, const Reply& ok, const Value& answer, const Ref<WebRequest>&)
{
    if (login != currentLogin())
        return;
    answerText = answer.as<WebAnswer>()->data;
    ok(BaseFun::PhpInfoDecode(answerText.text()));
    answerText = {};
}

void CProxy::onFailure(
    int login, const CNetItem::Failure& err, const std::string& message, const Ref<WebRequest>& request)
{
    if (login == currentLogin())
        err(message, request);
}

void CProxy::LoadProgress(int percent, const Ref<WebRequest>& request)
{
    if (percent < 100)
        ShowPct(percent, request->url, LanguageInfo::text("loading_Now"));
    else
        HidePct();
}

void CProxy::ReturnUpData(const Value& updates) const
{
    if (updates.size())
        SetNotice(ModuleName::shell, ShellEventType::UpData, updates);
}

void CProxy::ReturnAct(const Value& acts) const
{
    if (acts.size())
        SetNotice(ModuleName::shell, ShellEventType::ActOrder, acts);
}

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
    Facade::getInstance().registerProxy(module, proxy);
}

}
