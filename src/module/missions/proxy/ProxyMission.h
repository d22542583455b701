#pragma once

#include "app/CProxy.h"

namespace game {

/**
 * Sends the requests that carry out and sweep missions. A refusal is not applied, and posts the same notice as a lost
 * request.
 */
class ProxyMission final : public CProxy {
public:
    void executionMissionFun(int taskNum);
    void saodangMissionFun(int taskNum);

private:
    void ask(int type, const Value& info, const Reply& onReply, const char* failureNotice);
    void onExecuted(const Value& reply);
    void onSwept(const Value& reply);
    void postFailure(const char* notice) { SetNotice(moduleName, notice, record()); }
};

}
