#pragma once

#include "DuelDisplay.h"
#include "IDuelHost.h"

namespace game {

/** Tells the server how a duel stands and how it has ended, and then the host, once. */
class DuelReporter final : public Object {
public:
    DuelReporter(Duel& duel, DuelDisplay& display, IDuelHost& host, const Handler<bool, bool>& fighterOverFun);

    /** Starts the game clock and the periodic reports. */
    void netInit();
    /** From now on answers of the server and of the player change nothing. */
    void netRelease();

    /** Sends the final report, or sends it again, and waits for its acceptance. */
    void combatOver();

private:
    // Milliseconds.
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
    int gameLockZone = 0; // frames since the start
    bool sendLastData = false; // the final report is accepted
    bool hasEnded = false;
};

}
