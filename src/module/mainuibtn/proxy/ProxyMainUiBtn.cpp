/*
 * Keeps the number of seen mails in `switchMainUi` and in the cookie, and sends off invitation
 * codes. Two shell notices, bound in `onRegister`, adjust that number when the mail count changes
 * and when a login ends.
 */
#include "ProxyMainUiBtn.h"

#include "app/BusinessType.h"
#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "app/Notice.h"
#include "app/ShellNames.h"
#include "module/mainuibtn/stateswitch/switchMainUi.h"
#include "services/Cookie.h"

namespace game {

void ProxyMainUiBtn::onRegister()
{
    auto& notices = Notice::getInstance();
    notices.AddListener(ModuleName::shell, ShellEventType::msgnumchange, handler(this, &ProxyMainUiBtn::onMailCount));
    notices.AddListener(ModuleName::shell, ShellEventType::RelogGame, handler(this, &ProxyMainUiBtn::onLoginEnd));
}

void ProxyMainUiBtn::SetSeenMails(int count)
{
    switchMainUi::getInstance().msgNum = count;
    auto& store = Cookie::getInstance();
    // Without a cookie the count still holds in memory.
    if (!store.cookie)
        return;
    store.cookie.set("msgNum", count);
    store.FlushCookie();
}

/** After mails were deleted the seen count must drop too, or new mails would get no badge. */
void ProxyMainUiBtn::onMailCount()
{
    const int count = ConstInfo::getInstance().msgNum;
    // Only ever lowers the count: if 8 were seen and 5 remain, it becomes 5.
    if (switchMainUi::getInstance().msgNum > count)
        SetSeenMails(count);
}

/** The next login may be another player's. */
void ProxyMainUiBtn::onLoginEnd() { switchMainUi::getInstance().msgNum = 0; }

// An empty code was already dropped by `CmdMainUi::onInvitationCode`.
void ProxyMainUiBtn::UseActivationCode(const std::string& code)
{
    send(BusinessType::UseActivationCode, record({ { "invitationCode", code } }));
}

}
