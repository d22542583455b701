#pragma once

#include "app/CProxy.h"

namespace game {

/** Sends the lottery's requests. Only one draw or exchange is on its way at a time. */
class ProxyDrawLottery final : public CProxy {
public:
    void chou(const Value& payload) { ask(drawRequest, payload); }
    void duihuan(const Value& payload) { ask(drawRequest, payload); }
    void getRecordYesterday() { ask(recordRequest, record()); }

    bool isBusy() const { return isWaitingFor(drawRequest); }

private:
    static constexpr int drawRequest = 1042, recordRequest = 1043;

    void ask(int type, const Value& payload);
    void tellScreen(const char* notice, const Value& reply) { SetNotice(moduleName, notice, reply); }
};

}
