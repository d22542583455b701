#include "CProxy.h"

#include "ConstInfo.h"
#include "Facade.h"
#include "LanguageInfo.h"
#include "ShellNames.h"

#include "services/Envelope.h"

namespace game {

namespace {

/** Whether the player who asked is still the one who plays. */
bool isOfThisLogin(const WebRequest& request)
{
    const auto& player = ConstInfo::getInstance();
    return request.data["uid"] == player.uid && request.data["mark"] == player.session;
}

}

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
    return LoadURL(request, CNetItem::TYPE_TEXT, handler(this, &CProxy::onAnswer, ok),
        handler(this, &CProxy::onFailure, err), progress, toServer);
}

void CProxy::onAnswer(const Reply& ok, const Value& answer, const Ref<WebRequest>& request)
{
    if (isOfThisLogin(*request))
        ok(BaseFun::PhpInfoDecode(answer.as<WebAnswer>()->data.toText()));
}

void CProxy::onFailure(const CNetItem::Failure& err, const std::string& message, const Ref<WebRequest>& request)
{
    if (isOfThisLogin(*request))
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

void CProxy::registerProxy(const std::string& module, const std::string& proxy)
{
    Facade::getInstance().registerProxy(module, proxy);
}

}
