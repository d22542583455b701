#pragma once

#include "app/CProxy.h"

namespace game {

/** Keeps the client in step with the server: a heartbeat each minute, the cities' timers each second, the time. */
class ProxyLoop final : public CProxy {
public:
    static constexpr auto LOAD_SYSTEMTIME = "timestamp";
    static constexpr auto DATA_PATH_CITY = "1.citys";
    static constexpr int INTERVAL = 60; // seconds between two heartbeats
    static constexpr int Delay = 5000; // milliseconds that the client's time stays behind the server's

    ProxyLoop();

    /** The first heartbeat is sent in the first frame in which the player is logged in. */
    void StartLoop();
    void StopLoop() { stopEnterFrame(); }
    /**
     * Sends a heartbeat, unless a screen is open that it would disturb. With `forced`, an open web page doesn't prevent
     * it.
     */
    void RefreshData(bool first = false, bool forced = false);
    /** Milliseconds since 1970; 0 means the device's own time. A value that is not a number is ignored. */
    void SetSystemTime(const Value& serverTime);

    void OnEnterFrame() override;

private:
    struct Counter {
        int start;
        int spacing; // frames between two runs
        void (ProxyLoop::*work)();
        int count = 0;
    };

    void sendHeartbeat() { RefreshData(); }
    void onHeartbeat(const Value& reply);
    void onHeartbeatFailed() { NetErr(); }
    void onFirstHeartbeat(const Value& reply);
    void onFirstHeartbeatFailed() { onFirstHeartbeat(nullptr); }
    void SubCityTime();

    const int FPS;
    std::vector<Counter> loopData;
    Date countedUntil = app().clock.date(); // of the cities' timers
};

}
