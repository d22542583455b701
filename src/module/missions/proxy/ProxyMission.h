#pragma once

#include "app/CProxy.h"

namespace game {

/** Sends the requests that carry out and sweep missions. The updates and acts of a refusal are ignored. */
class ProxyMission final : public CProxy {
public:
    void executionMissionFun(int taskNum);
    void saodangMissionFun(int taskNum);

private:
    void ask(int type, const Value& info, const Reply& onReply, const char* failureNotice);
    void onExecuted(const Value& reply);
    void onSwept(const Value& reply);
    void postFailure(const char* notice, bool isLost)
    {
        SetNotice(moduleName, notice, isLost ? record({ { "isLost", true } }) : record());
    }
};

}
