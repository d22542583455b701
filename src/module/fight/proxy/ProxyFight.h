#pragma once

#include "app/CProxy.h"

namespace game {

/** Requests a fight from the game server, sends its reports and fetches its reward. */
class ProxyFight final : public CProxy {
public:
    void loadPHPForFight(
        const std::string& cid, const Value& gens, const std::string& uid, const std::string& activity);
    /** The callback gets the reply if the server accepts the report. */
    void SendFightData(const Value& data, const Value& callBack, bool isLast);
    /** The callback gets { buyArr, ok }, unless the answer is lost. `sec` is a `GiftChoice`. */
    void GetGift(const Value& buyArr, const Value& callBack, int sec);
    /** Fetches the fight that the server has prepared. */
    void GetFightData();

private:
    void onFightReply(const Value& reply);
    void onFightLost();
    void onReportReply(const Value& report, const Value& reply);
    void onReportLost(const Value& report);
    void askToSendAgain() const;
    void onGiftReply(const Value& buyArr, const Value& callBack, const Value& reply);
    void onPreparedFight(const Value& reply);

    /** Whether only the final report of this war is missing. The player is asked again to send that, not to fight. */
    bool isFought(const Value& war) const;
    /** Runs the reply's acts, or shows the raw answer if it has none. */
    void explainRefusal(const Value& reply, const std::string& answer);
    bool isFightShown() const;
    void closeFight();

    Value unsentReport; // { data, callBackFun, isLast } of the last final report that found no answer
};

}
