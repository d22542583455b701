#pragma once

namespace game {

/** The module's notice, and the orders that it brings as its type. */
namespace MailEventType {
constexpr auto MailOrder = "mailorder";
constexpr auto Close = "close";
constexpr auto GetMail = "getmail"; // with pageNum, from 0, and pageIndex, the size of a page
constexpr auto DelMail = "delmail"; // the same, and delID, a list of ids

constexpr auto RefMail = "refmail"; // a notice of its own: the mails that the server has given
}

namespace MailProxyName {
constexpr auto MailProxy = "mail";
}

}
