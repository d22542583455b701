#pragma once

#include "app/CProxy.h"

namespace game {

/** Orders a fight from the game server, reports its course and fetches its reward. */
class ProxyFight final : public CProxy {
public:
    void loadPHPForFight(
        const std::string& cid, const Value& gens, const std::string& uid, const std::string& activity);
    /** The call-back gets the reply that accepts the report. */
    void SendFightData(const Value& data, const Value& callBack, bool isLast);
    /** The call-back gets { buyArr, ok }. */
    void GetGift(const Value& buyArr, const Value& callBack, int sec);
    /** Fetches the fight that the server has prepared. */
    void GetFightData();

private:
    void onFightReply(const Value& reply);
    void onFightLost();
    void onReportReply(const Value& callBack, const Value& reply);
    void onReportLost(const Value& report);
    void onGiftReply(const Value& buyArr, const Value& callBack, const Value& reply);
    void onGiftLost(const Value& buyArr, const Value& callBack);
    void onPreparedFight(const Value& reply);

    /** By the server's own acts, or else by what it has answered. */
    void explainRefusal(const Value& reply, const std::string& answer);
    void closeFight();
};

}
