/*
 * Reacts to the three changes of the app's state that the system reports. Going away and exiting
 * share leave, which records the state, notes the time and stops the music. Coming back restores
 * the music and compares the time away with a limit to decide whether the data must be fetched
 * again. In each case the new state is stored before the order goes out to the other modules, so
 * their listeners can read it from ConstInfo.
 */
#include "CmdNativeApplication.h"

#include "app/ConstInfo.h"
#include "app/ShellNames.h"
#include "module/shell/proxy/ProxyFixedData.h"
#include "module/shell/proxy/ProxyLoop.h"
#include "module/shell/proxy/ProxyUser.h"
#include "services/Cookie.h"
#include "services/NativeExtAPI.h"
#include "services/PlatformAPI.h"
#include "services/Platform_Qz.h"
#include "services/SoundManager.h"

namespace game {

namespace {

/** On Android, the heartbeat pauses while the game is in the background. */
bool isAndroid() { return ConstInfo::getInstance().GET_Platform() == ConstInfo::platform_Android; }

}

void CmdNativeApplication::execute(const NoticeEvent& notice)
{
    const auto type = notice.body["type"];
    if (type == "exiting") // screens may only have noted in memory what the player has chosen
        Cookie::getInstance().FlushCookie();
    // Stands after the flush, so that choices made before the login are saved on exit too. The
    // rest needs a running game.
    if (!ConstInfo::getInstance().isLogin)
        return;
    if (type == "exiting")
        exit();
    if (type == "deactivate")
        deactivate();
    if (type == "activate")
        activate();
}

void CmdNativeApplication::leave(const std::string& state)
{
    auto& settings = ConstInfo::getInstance();
    // CmdAct::isReadyForWar reads this state and drops war orders while it is "deactivate", except
    // on a desktop.
    settings.NativeApplicationState = state;
    leftAt = settings.GET_SYSTEMTIME();
    SoundManager::getInstance().PlayBgm(false);
}

void CmdNativeApplication::tell(const char* order) const
{
    SetNotice(ModuleName::shell, ShellEventType::NativeApplicationEvt_ORDER, order);
}

void CmdNativeApplication::exit()
{
    leave("exiting");
    NativeExtAPI::getInstance().AnalyticsStop();
    if (!ConstInfo::getInstance().isShowAccount())
        Platform_Qz::getInstance().Logout();
    tell(ShellEventType::NativeApplicationEvt_EXITING);
    // Pairs with StartLoop in activate. On other platforms this class neither stops nor starts the
    // loop.
    if (isAndroid())
        GetProxy<ProxyLoop>(ModuleName::shell, ShellProxyName::Loop)->StopLoop();
}

void CmdNativeApplication::deactivate()
{
    if (ConstInfo::getInstance().showPause != 0)
        Platform_Qz::getInstance().showPause();
    leave("deactivate");
    PlatformAPI::getInstance().pushNotify(PlatformAPI::pushType_DeActivate);
    tell(ShellEventType::NativeApplicationEvt_DEACTIVATE);
    if (isAndroid())
        GetProxy<ProxyLoop>(ModuleName::shell, ShellProxyName::Loop)->StopLoop();
}

void CmdNativeApplication::activate()
{
    auto& settings = ConstInfo::getInstance();
    settings.NativeApplicationState = "activate";
    PlatformAPI::getInstance().StartLoadResPack(PlatformAPI::RES_BASE);
    SoundManager::getInstance().PlayBgm();
    // The times are in milliseconds and INTERVAL is in seconds. If INTERVAL were 60, an absence of
    // 60000 would keep the data and 60001 would fetch it anew. Without a date in leftAt the app
    // has not been away yet, and nothing is fetched.
    if (leftAt && settings.GET_SYSTEMTIME().time - leftAt.time > ConstInfo::INTERVAL * 1000)
        fetchAnew();
    PlatformAPI::getInstance().pushNotify(PlatformAPI::pushType_Start);
    PlatformAPI::getInstance().resetBadge();
    tell(ShellEventType::NativeApplicationEvt_ACTIVATE);
    if (isAndroid())
        GetProxy<ProxyLoop>(ModuleName::shell, ShellProxyName::Loop)->StartLoop();
}

void CmdNativeApplication::fetchAnew()
{
    GetProxy<ProxyUser>(ModuleName::shell, ShellProxyName::UserData)->FetchAnew();
    GetProxy<ProxyFixedData>(ModuleName::shell, ShellProxyName::FixedData)->LoadCfgNet(true);
}

}
