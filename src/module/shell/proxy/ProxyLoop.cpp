#include "ProxyLoop.h"

#include "ProxyGameState.h"
#include "ProxyUser.h"

#include "app/BusinessType.h"
#include "app/ConstInfo.h"
#include "app/Notice.h"
#include "app/ShellNames.h"
#include "app/View.h"
#include "words/codes.h"

#include <cmath>

namespace game {

namespace {

/** Whether a screen is open that a heartbeat would disturb. */
bool isHeldBack(bool forced)
{
    const auto isShown = [](const char* module) { return View::getInstance().isShown(module); };
    return (!forced && isShown(ModuleName::runweb)) || isShown(ModuleName::fight) || isShown(ModuleName::shop)
        || isShown(ModuleName::genDetails);
}

/** An exception in one listener must not stop the handling of the reply. */
void announceNews(const char* news, const Value& body = {})
{
    Notice::getInstance().announce(ModuleName::shell, news, body);
}

}

ProxyLoop::ProxyLoop()
    : FPS(ConstInfo::getInstance().FPS())
    , loopData { { INTERVAL * FPS, INTERVAL * FPS, &ProxyLoop::sendHeartbeat }, { 0, 0, &ProxyLoop::SubCityTime } }
{
}

void ProxyLoop::StartLoop()
{
    for (auto& counter : loopData)
        counter.count = counter.start;
    startEnterFrame();
}

void ProxyLoop::OnEnterFrame()
{
    if (!ConstInfo::getInstance().isLogin) {
        countedUntil = app().clock.date();
        return;
    }
    for (auto& counter : loopData) {
        if (counter.count++ < counter.spacing)
            continue;
        counter.count = 0;
        (this->*counter.work)();
    }
}

void ProxyLoop::RefreshData(bool first, bool forced)
{
    if (!isHeldBack(forced))
        ServerInterface(BusinessType::GET_CITY_TIME, record(),
            handler(this, first ? &ProxyLoop::onFirstHeartbeat : &ProxyLoop::onHeartbeat),
            handler(this, first ? &ProxyLoop::onFirstHeartbeatFailed : &ProxyLoop::onHeartbeatFailed));
    else if (first)
        onFirstHeartbeatFailed(); // the start-up goes on all the same
}

void ProxyLoop::onHeartbeat(const Value& reply)
{
    NetOk();
    if (!reply)
        return;
    auto& settings = ConstInfo::getInstance();
    // The server writes "no cities" as an empty list, which would replace all known cities.
    if (const auto cities = reply["returndata"]; cities.isRecord())
        GetProxy<ProxyUser>(ModuleName::shell, ShellProxyName::UserData)->UpData(settings.uid, cities, DATA_PATH_CITY);
    if (const auto numbers = reply["numbs"]) {
        settings.msgNum = std::max(numbers["msgNumber"].toInt(), 0);
        settings.workFinishMan = numbers["workFinishMan"].toInt();
        announceNews(ShellEventType::msgnumchange);
    }
    // Null or empty when the last one has ended.
    if (const auto activities = reply["activities"]; activities.kind() != Value::Kind::absent) {
        settings.activities = activities;
        announceNews(ShellEventType::activitiesChange);
    }
    SetSystemTime(reply[LOAD_SYSTEMTIME]);
    ReturnUpData(reply["update"]);
    ReturnAct(reply["act"]);
}

void ProxyLoop::onFirstHeartbeat(const Value& reply)
{
    // First, because an act may send the player back to the login, whose start-up has this step again.
    GetProxy<ProxyGameState>(ModuleName::shell, ShellProxyName::GameState)
        ->setStepComplete(ProxyGameState::STEP_FIRST_Heartbeat);
    ReturnAct(reply["act"]);
}

void ProxyLoop::SetSystemTime(const Value& serverTime)
{
    const double now = app().clock.date().time, told = serverTime.toNumber(std::nan(""));
    if (std::isnan(told))
        return;
    auto& settings = ConstInfo::getInstance();
    const double offset = (told ? told : now) - now - Delay;
    if (std::exchange(settings.timeOffset, offset) != offset)
        announceNews(ShellEventType::Timestamp_Change, offset);
}

/** By the device's clock, as frames may be late and the device may sleep. */
void ProxyLoop::SubCityTime()
{
    const auto now = app().clock.date();
    if (now < countedUntil) // the clock was put back
        countedUntil = now;
    const int seconds = static_cast<int>((now.time - countedUntil.time) / 1000);
    if (seconds == 0)
        return;
    countedUntil.time += seconds * 1000.0;
    const auto players = GetProxy<ProxyUser>(ModuleName::shell, ShellProxyName::UserData);
    for (const auto& [key, city] : players->GetUserData(ConstInfo::getInstance().uid, DATA_PATH_CITY).fields()) {
        const int left = city["timeRe"].toInt();
        if (left > 0 && isLordsCity(city) && city["isWar"].toInt() != 1)
            city.set("timeRe", std::max(left - seconds, 0));
    }
}

}
