#pragma once

#include "DuelDisplay.h"
#include "IDuelHost.h"

namespace game {

/** Reports the duel's progress and its result to the server. Then calls the host's end callback, once. */
class DuelReporter final : public Object {
public:
    DuelReporter(Duel& duel, DuelDisplay& display, IDuelHost& host, const Handler<bool, bool>& fighterOverFun);

    /** Starts the frame counter and the periodic reports. */
    void netInit();
    /** After this, late answers of the server or the player are ignored. */
    void netRelease();

    /** Sends the final report, or sends it again, and waits for its acceptance. */
    void combatOver();

private:
    // Both in milliseconds: the interval of the reports, and the timeout of the final one.
    static constexpr int constEverSeconds = 30000;
    static constexpr int DELAY_TIME = 30000;

    void countFrame() { ++gameLockZone; }
    void sendDataByTime();
    void reportMainOver();
    void timeEventFun();
    void callParentClose();
    void stopTimer();
    std::string getTimeStamp() const;
    void SendData(const Value& data, const Handler<>& callBack, bool isLast) const;

    Duel& duel;
    DuelDisplay& display;
    IDuelHost& host;
    const Handler<bool, bool> fighterOverFun;
    int gameLockZone = 0; // frames from the start to the final report
    bool sendLastData = false; // the final report is accepted
    bool hasEnded = false;
};

}
