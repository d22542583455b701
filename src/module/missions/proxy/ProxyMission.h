#pragma once

#include "app/CProxy.h"

namespace game {

/** Sends the requests that carry out and sweep missions. The updates and acts of a refusal are ignored. */
class ProxyMission final : public CProxy {
public:
    void executionMissionFun(int taskNum);
    void saodangMissionFun(int taskNum);
    /** What a sweep has brought; empty if the reply names nothing. */
    static std::string awardText(const Value& reply);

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
