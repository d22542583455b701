/*
 * Sends the lottery's requests and hands each successful reply to the screen as a notice.
 */
#include "ProxyDrawLottery.h"

#include "app/BusinessType.h"
#include "app/View.h"
#include "module/drawLottery/constInfo/ETDrawLottery.h"
#include "words/words.h"

namespace game {

Value ProxyDrawLottery::payload(const Value& index)
{
    return record({ { "uid", ownUid() }, { "gid", 200 }, { "type", 666 }, { "atype", 42 }, { "index", index } });
}

void ProxyDrawLottery::ask(int type, const Value& payload)
{
    // Draws and exchanges share one request type, so both are answered by `ReturnOK`. Only the
    // request for the record is quiet.
    const bool isPaid = type == BusinessType::LotteryDraw;
    const auto* notice = isPaid ? ETDrawLottery::ReturnOK : ETDrawLottery::GetRecordYesterdayOK;
    send(type, payload, { .onOk = handler(this, &ProxyDrawLottery::postReply, notice), .quiet = !isPaid });
}

void ProxyDrawLottery::postReply(const char* notice, const Value& reply)
{
    // With the screen closed, no handler would tell the result, so the message is shown directly.
    if (View::getInstance().isShown(moduleName))
        SetNotice(moduleName, notice, reply);
    else // the player has left before the answer to his draw or exchange
        AddMsg(reply["returndata"]["msg"].toText());
}

}
