/*
 * Sends interim reports to the host by a timer and a final one when the duel is over, then shows
 * the result and tells the owner. The final report starts a waiting timer: an answer in time opens
 * the result window, otherwise the host receives two handlers, one to report again and one to
 * close. `netRelease` sets `hasEnded`, after which late answers do nothing.
 */
#include "DuelReporter.h"

#include "rules/reports.h"
#include "runtime/core/App.h"
#include "runtime/core/Log.h"

namespace game {

DuelReporter::DuelReporter(Duel& duel, DuelDisplay& display, IDuelHost& host, const Handler<bool, bool>& fighterOverFun)
    : duel(duel)
    , display(display)
    , host(host)
    , fighterOverFun(fighterOverFun)
{
}

void DuelReporter::netInit()
{
    display.registFrameRateFun(handler(this, &DuelReporter::countFrame));
    app().clock.every(constEverSeconds, handler(this, &DuelReporter::sendDataByTime));
}

void DuelReporter::netRelease()
{
    hasEnded = true;
    stopTimer();
    app().clock.stop(handler(this, &DuelReporter::sendDataByTime));
    display.deleteFrameRateFun(handler(this, &DuelReporter::countFrame));
}

void DuelReporter::sendDataByTime()
{
    if (duel.battleOver)
        app().clock.stop(handler(this, &DuelReporter::sendDataByTime));
    else
        SendData(getDataEverTime(duel, getTimeStamp()), {}, false);
}

void DuelReporter::combatOver()
{
    if (hasEnded || sendLastData)
        return;
    // A repeated report must give the same length of the duel.
    display.deleteFrameRateFun(handler(this, &DuelReporter::countFrame));
    // Started before sending, because a host that answers at once must find a timer to stop.
    app().clock.after(DELAY_TIME, handler(this, &DuelReporter::timeEventFun));
    display.setBPSceneAlpha(DuelDisplay::dimmedSceneAlpha);
    SendData(getEndData(duel, getTimeStamp(), gameLockZone), handler(this, &DuelReporter::reportMainOver), true);
}

void DuelReporter::reportMainOver()
{
    // Repeated reports may be answered more than once; only the first answer opens the window.
    if (hasEnded || std::exchange(sendLastData, true))
        return;
    stopTimer();
    display.showFinalWin(duel.battleVictory, handler(this, &DuelReporter::callParentClose));
}

void DuelReporter::timeEventFun()
{
    host.FightAddMsg(handler(this, &DuelReporter::combatOver), handler(this, &DuelReporter::callParentClose));
}

void DuelReporter::callParentClose()
{
    // Set before the call, so that the owner is told at most once, even if it comes back here.
    if (std::exchange(hasEnded, true))
        return;
    stopTimer();
    attempt([&] { fighterOverFun(duel.battleVictory, duel.caseFallBack); });
}

void DuelReporter::stopTimer() { app().clock.stop(handler(this, &DuelReporter::timeEventFun)); }

std::string DuelReporter::getTimeStamp() const
{
    std::string time = "null";
    attempt([&] { time = host.getTimeStamp(); });
    return time;
}

void DuelReporter::SendData(const Value& data, const Handler<>& callBack, bool isLast) const
{
    // A host that throws does not interrupt the duel; after a final report the waiting timer still
    // runs and leads to `timeEventFun`.
    attempt([&] { host.SendData(data, callBack, isLast, duel.caseFallBack); });
}

}
