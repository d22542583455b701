/*
 * Maps the `type` of a mailbox order to a private handler. Closing hides the module's UI, while
 * fetching and deleting take the page fields out of the order and pass them to the mail proxy,
 * which does the sending.
 */
#include "CmdMail.h"

#include "app/NoticeEvent.h"
#include "app/View.h"
#include "module/mail/constInfo/MailNames.h"
#include "module/mail/proxy/ProxyMail.h"

namespace game {

void CmdMail::execute(const NoticeEvent& notice)
{
    dispatch<CmdMail>(notice.body["type"], notice.body,
        {
            { MailEventType::Close, &CmdMail::close },
            { MailEventType::GetMail, &CmdMail::fetch },
            { MailEventType::DelMail, &CmdMail::deleteAndFetch },
        });
}

void CmdMail::close() { view.hideUi(moduleName); }

void CmdMail::fetch(const Value& order)
{
    GetProxy<ProxyMail>(moduleName, MailProxyName::MailProxy)
        ->GetMsg(order["pageNum"].toInt(), order["pageIndex"].toInt());
}

void CmdMail::deleteAndFetch(const Value& order)
{
    GetProxy<ProxyMail>(moduleName, MailProxyName::MailProxy)
        ->DelMsg(order["pageNum"].toInt(), order["pageIndex"].toInt(), order["delID"]);
}

}
