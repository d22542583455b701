/*
 * Gives a row its text: the batch's proxy words a waiting, pending or refused order, a lost
 * request has a fixed text, and an answer shows the server's message.
 */
#include "BatchDB.h"

#include "app/LanguageInfo.h"
#include "module/lists/batchlist/stateswitch/switchBatchList.h"

namespace game {

std::string BatchDB::jobShortDesc() const
{
    const auto& proxy = switchBatchList::getInstance().batchNetProxy;
    switch (payToStatus) {
    case Status_Waiting:
        return proxy->getWaitingDesc(genData);
    case Status_PayInOrder:
        return proxy->getNetingDesc(genData);
    case Status_IOERROR:
        return LanguageInfo::text("shell_load_php_error");
    case Status_CANNOTDO:
        return proxy->getCannotDoDesc(genData);
    default:
        // Element 0 is the act's name, element 1 its text.
        return payResultArr[1].toText();
    }
}

std::string BatchDB::payResultStr() const
{
    // The fields { msg, Done } become msg|Done.
    std::string act;
    for (const auto& field : payResultArr.items())
        act += (act.empty() ? "" : "|") + field.toText();
    return act;
}

}
