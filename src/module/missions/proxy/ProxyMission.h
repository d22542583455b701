#pragma once

#include "app/CProxy.h"

namespace game {

/** Carries missions out and sweeps them. A refusal changes nothing, and is told like a lost request. */
class ProxyMission final : public CProxy {
public:
    void executionMissionFun(int taskNum);
    void saodangMissionFun(int taskNum);
    /** Cancels the last request. One that is running counts as failed at once. */
    void killloader() { KillURL(loadid); }

private:
    void onExecuted(const Value& reply);
    void onSwept(const Value& reply);
    void tellFailure(const char* notice) { SetNotice(moduleName, notice, record()); }

    int loadid = 0;
};

}
