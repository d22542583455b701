/*
 * Sends one kind of request, both for fetching a page and for deleting mails, and turns its reply
 * into notices. A good reply updates the shared count before the shell and the mailbox are
 * notified; a failed one ends in the mailbox's failure display.
 */
#include "ProxyMail.h"

#include "app/BusinessType.h"
#include "app/ConstInfo.h"
#include "app/ModuleName.h"
#include "app/ShellNames.h"
#include "module/mail/constInfo/MailNames.h"
#include "module/mail/ui/CMailUi.h"

namespace game {

void ProxyMail::ask(int pageNum, int pageIndex, const Value& delID, bool showsTip)
{
    // Returns without any notice, so the mailbox keeps showing what it has.
    if (pageNum < 0 || pageIndex <= 0)
        return;
    const auto info = record({ { "pageNum", pageNum }, { "pageIndex", pageIndex } });
    if (delID)
        info.set("delID", delID);
    send(BusinessType::Get_Or_Dlt_Msg, info,
        { .tip = showsTip,
            .progress = true,
            .handOn = Sending::HandOn::nothing,
            .onReply = handler(this, &ProxyMail::onReply),
            .quiet = !delID,
            .onFailure = handler(&CMailUi::getInstance(), &CMailUi::onNoMails) });
}

void ProxyMail::onReply(const Value& reply)
{
    if (!isOk(reply))
        return CMailUi::getInstance().onNoMails();
    ConstInfo::getInstance().msgNum = reply["msgNumber"].toInt();
    SetNotice(ModuleName::shell, ShellEventType::msgnumchange);
    SetNotice(ModuleName::mail, MailEventType::RefMail, reply["returndata"]);
}

}
