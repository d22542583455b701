/*
 * Takes the game from any state back to the first step of the start-up. It first clears the
 * screen, the sound and the chat, then resets what ConstInfo and the switches remember of the
 * player, and then ends the connections and loads. The last notice names STEP_START, with which
 * CmdStart begins again.
 */
#include "CmdErrorManage.h"

#include "app/ConstInfo.h"
#include "app/Notice.h"
#include "app/ShellNames.h"
#include "app/View.h"
#include "module/chatRoom/ui/ChatRoom.h"
#include "module/fightHandle/stateswitch/switchFightHandle.h"
#include "module/guides/beginners/constInfo/BeginnersGuidesNames.h"
#include "module/mail/ui/CMailUi.h"
#include "module/map/stateswitch/switchMap.h"
#include "module/msgline/constInfo/MsgLineNames.h"
#include "module/shell/proxy/ProxyGameState.h"
#include "module/shell/proxy/ProxyLoop.h"
#include "module/shell/proxy/ProxyUser.h"
#include "services/CWeb.h"
#include "services/Cookie.h"
#include "services/SoundManager.h"
#include "services/Stream.h"
#include "toolkit/CTextLine.h"

namespace game {

void CmdErrorManage::execute(const NoticeEvent&)
{
    SetNotice(ModuleName::MsgLine, MsgLineCommandName,
        record({ { "type", ETMsgLine::AppendText }, { "text", "" }, { "style", CTextLine::TEXTSTYLE_CLEAR },
            { "time", 0 } }));
    SoundManager::getInstance().PlayBgm(false);
    view.CleanUI({ .force = true, .allLayers = true });
    ChatRoom::getInstance().ReleaseAll();

    auto& player = ConstInfo::getInstance();
    // Makes CmdStart::ShowMovie leave out the logo and the intro and show just the start screen.
    player.LoginType = ConstInfo::LoginType_Relogin;
    // From here until CmdStart::EnterGame, CmdNativeApplication no longer reacts to the app going
    // away or coming back, apart from saving the cookies on exit.
    player.isLogin = false;
    CMailUi::getInstance().newMsgNum = -1;
    player.newMsgNum = 0;
    player.activities = {}; // the next server may have none, and then sends nothing
    switchMap::getInstance().midPos.reset(); // the next lord's cities may lie elsewhere
    switchFightHandle::getInstance().configureSwitch("", "", "", list());
    SetNotice(ModuleName::BeginnersGuides, BeginnersGuidesCommandName::BeginnersGuides,
        record({ { "logicName", ETBeginners::releaseBeginnersGuide } }));

    Cookie::getInstance().setAutomaticStart(false);
    Stream::getInstance().Release();

    const auto loop = GetProxy<ProxyLoop>(ModuleName::shell, ShellProxyName::Loop);
    const auto players = GetProxy<ProxyUser>(ModuleName::shell, ShellProxyName::UserData);
    // Both proxies are checked before either is used. If one is missing, the command ends here
    // with the screens already cleared, and the start-up does not begin again.
    if (!loop || !players)
        throw Error("module.shell.command.CmdErrorManage fun:execute need ProxyLoop!");
    loop->StartLoop();
    CWeb::getInstance().CleanQueue();
    CProxy::EndLogin();
    players->ReleaseLoads();
    // The old uid stays in place through ReleaseLoads and is already empty when KillOtherUserData
    // runs. While it is empty, openModuleByAct opens nothing.
    player.uid = "";
    players->KillOtherUserData();

    // Even if a listener throws, the player gets back to the login.
    Notice::getInstance().announce(ModuleName::shell, ShellEventType::RelogGame, record());
    SetNotice(ModuleName::shell, ShellEventType::Start, ProxyGameState::STEP_START);
}

}
