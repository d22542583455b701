#pragma once

#include "app/BusinessType.h"
#include "app/CProxy.h"

namespace game {

/** Sends the lottery's requests. Only one draw or exchange can be pending at a time. */
class ProxyDrawLottery final : public CProxy {
public:
    void chou(const Value& payload) { ask(BusinessType::LotteryDraw, payload); }
    void duihuan(const Value& payload) { ask(BusinessType::LotteryDraw, payload); }
    void getRecordYesterday() { ask(BusinessType::LotteryRecord, record()); }

    bool isBusy() const { return isWaitingFor(BusinessType::LotteryDraw); }

private:
    void ask(int type, const Value& payload);
    void postReply(const char* notice, const Value& reply);
};

}
