#pragma once

#include "app/CProxy.h"

namespace game {

/** Fetches the data that the activities need. The replies' updates and acts are ignored. */
class ProxyChallenge final : public CProxy {
public:
    /** Asks whether the boss is still alive. The answer is posted as an order that carries `serial`. */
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
