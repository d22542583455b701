#pragma once

namespace game {

/** The faster frame rate that a VIP may choose for his duels. */
class FrameRateBoost {
public:
    /** Restores the rate of the last duel, if the war allows that and the player is a VIP. */
    void changFpsInit(bool isAllowed, bool isVip);
    /** Stores the chosen rate, and restores the normal one. */
    void changFpsRelease();

    bool caseShowFpsBut = false;
    bool caseVipUser = false;

    bool getFpsAccelerated() const { return nowFrameRate != initalFrameRate; }
    void setAccelerated(bool isOn);

private:
    static constexpr double frameFpsCeof = 2.5;

    int boostedRate() const { return static_cast<int>(initalFrameRate * frameFpsCeof); }

    int initalFrameRate = 20;
    int nowFrameRate = 20;
};

}
