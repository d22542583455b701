#pragma once

#include "app/BusinessType.h"
#include "app/CProxy.h"

namespace game {

/** Sends the lottery's requests. The screen asks for no draw while another or an exchange is pending. */
class ProxyDrawLottery final : public CProxy {
public:
    /** Of a draw or an exchange. The index is 0 for one draw and 1 for nine; for an exchange it is the item's id. */
    static Value payload(const Value& index);

    void chou(const Value& payload) { ask(BusinessType::LotteryDraw, payload); }
    void duihuan(const Value& payload) { ask(BusinessType::LotteryDraw, payload); }
    void getRecordYesterday() { ask(BusinessType::LotteryRecord, record()); }

    bool isBusy() const { return isWaitingFor(BusinessType::LotteryDraw); }
    bool isExchanging(const Value& item) const { return isWaitingFor(BusinessType::LotteryDraw, payload(item["id"])); }

private:
    void ask(int type, const Value& payload);
    void postReply(const char* notice, const Value& reply);
};

}
