/*
 * Sends the HUD's requests and posts a LoadOk notice when certain ones end. The public methods all
 * go through ask, which binds the request's type to shared handlers, so onOk and end can tell the
 * requests apart. Chapters are announced from onOk, gifts and tips from end.
 */
#include "ProxyMainUIMsg.h"

#include "app/BusinessType.h"
#include "app/LanguageInfo.h"
#include "app/Notice.h"
#include "app/ShellNames.h"
#include "module/mainuimsg/constInfo/MainUIMsgNames.h"

namespace game {

void ProxyMainUIMsg::onRegister()
{
    // A new login drops the replies that would hide the loading tip.
    Notice::getInstance().AddListener(
        ModuleName::shell, ShellEventType::RelogGame, handler(this, &ProxyMainUIMsg::HideLoadingTip));
}

void ProxyMainUIMsg::GetAITip() { ask(BusinessType::Get_AI_Tip, true); }
void ProxyMainUIMsg::GetGift() { ask(BusinessType::GetGift, true); }
void ProxyMainUIMsg::GetUserListGift() { ask(BusinessType::GetUserListGift, true); }
void ProxyMainUIMsg::HandleVip() { ask(BusinessType::HandleVip); }

void ProxyMainUIMsg::OpenChapterTwo()
{
    // Shown before the request goes out, because end is what takes it down again.
    ShowLoadingTip(LanguageInfo::text("secondLoadTip"));
    ask(BusinessType::openChapterTwo);
}

void ProxyMainUIMsg::OpenChapterThree()
{
    ShowLoadingTip();
    ask(BusinessType::openChapterThree);
}

void ProxyMainUIMsg::ask(int type, bool showProgress)
{
    // One handler serves both as the step before and as the failure step, so the tip is hidden on
    // either path.
    const auto onEnd = handler(this, &ProxyMainUIMsg::end, type);
    send(type, record(),
        { .progress = showProgress,
            .before = onEnd,
            .onOk = handler(this, &ProxyMainUIMsg::onOk, type),
            .onFailure = onEnd });
}

void ProxyMainUIMsg::onOk(int type)
{
    if (type == BusinessType::openChapterTwo)
        postLoadOk(CmdMainUIMsgName::openChapterTwo, 1);
    if (type == BusinessType::openChapterThree)
        postLoadOk(MainUIMsgEventType::openChapterThree, 1);
}

/** After a gift or tip request the screen shows a loading clip, which must end on failure too. */
void ProxyMainUIMsg::end(int type)
{
    HideLoadingTip();
    // end is not told the outcome, so success is 0 here in both cases and says only that the wait
    // is over.
    if (type == BusinessType::GetGift)
        postLoadOk(MainUIMsgEventType::GETGIFT, 0);
    if (type == BusinessType::Get_AI_Tip)
        postLoadOk(MainUIMsgEventType::GETTIP, 0);
}

void ProxyMainUIMsg::postLoadOk(const char* type, int success) const
{
    SetNotice(ModuleName::mainuimsg, MainUIMsgEventType::LoadOk, record({ { "type", type }, { "success", success } }));
}

}
