#pragma once

namespace game {

/** The module's notice, and the orders in its `type`. */
namespace MailEventType {
constexpr auto MailOrder = "mailorder";
constexpr auto Close = "close";
constexpr auto GetMail = "getmail"; // { pageNum, pageIndex }: the page from 0, and the page size
constexpr auto DelMail = "delmail"; // { pageNum, pageIndex, delID }; delID is a list of ids

constexpr auto RefMail = "refmail"; // a separate notice with the fetched mails
}

namespace MailProxyName {
constexpr auto MailProxy = "mail";
}

}
