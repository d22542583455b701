#pragma once

#include "app/CProxy.h"

namespace game {

/** Asks the game server what the activities need. No reply's updates or acts are taken. */
class ProxyChallenge final : public CProxy {
public:
    /** Whether the boss is still alive. The answer is an order that brings back the flow's serial number. */
    void checkWorldBoss(const Value& activityId, const Value& serial);
    void groupMatch();
    void loadData();

private:
    void ask(int type, const Value& info, const Reply& onReply, bool showProgress = false);
    void onWorldBoss(const Value& serial, const Value& reply);
    void passOn(const char* notice, const Value& reply) { SetNotice(moduleName, notice, reply); }
    void onLost(bool hadProgress);
};

}
