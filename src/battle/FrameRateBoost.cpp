/*
 * Runs a duel at either the normal or the boosted frame rate, and remembers the player's rate in a
 * cookie between duels.
 */
#include "FrameRateBoost.h"

#include "kmCookie.h"
#include "runtime/core/App.h"

namespace game {

void FrameRateBoost::changFpsInit(bool isAllowed, bool isVip)
{
    initalFrameRate = app().frameRate();
    caseShowFpsBut = isAllowed;
    caseVipUser = isVip;
    setAccelerated(isAllowed && isVip && readKmCookie("kmbFrameRate").toInt() == boostedRate());
}

void FrameRateBoost::changFpsRelease()
{
    // Comes before the reset, which puts the normal rate into nowFrameRate.
    writeKmCookie("kmbFrameRate", nowFrameRate);
    setAccelerated(false);
}

void FrameRateBoost::setAccelerated(bool isOn)
{
    nowFrameRate = isOn ? boostedRate() : initalFrameRate;
    if (nowFrameRate != app().frameRate())
        app().setFrameRate(nowFrameRate);
}

}
