#include "ProxyDrawLottery.h"

#include "app/BusinessType.h"
#include "module/drawLottery/constInfo/ETDrawLottery.h"

namespace game {

void ProxyDrawLottery::ask(int type, const Value& payload)
{
    const bool isPaid = type == BusinessType::LotteryDraw;
    const auto* notice = isPaid ? ETDrawLottery::ReturnOK : ETDrawLottery::GetRecordYesterdayOK;
    send(
        type, payload, { .once = isPaid, .onOk = handler(this, &ProxyDrawLottery::postReply, notice), .lostText = "" });
}

}
