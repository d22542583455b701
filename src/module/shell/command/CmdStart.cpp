/*
 * Runs the start-up of the game step by step. Each notice names a step, execute finds its row in a
 * table, and the row's handler does the work. A handler either reports its step as complete to
 * ProxyGameState, or opens a screen or starts a load and leaves the step open. curStepName and
 * curChildSetpIndex record how far the start-up has come, for the watchdog and its error code.
 * isProgress and loading decide between the simulated progress bar and the real one. A proxy that
 * a step cannot do without is fetched through needProxy, which throws if it is missing.
 */
#include "CmdStart.h"

#include "app/ConstInfo.h"
#include "app/Facade.h"
#include "app/LanguageInfo.h"
#include "app/ShellNames.h"
#include "app/View.h"
#include "module/chatRoom/stateswitch/switchChatroom.h"
#include "module/chatRoom/ui/ChatRoom.h"
#include "module/citydetail/stateswitch/switchCityDetail.h"
#include "module/fight/ui/CFight.h"
#include "module/fightHandle/stateswitch/switchFightHandle.h"
#include "module/gendetails/stateswitch/switchGenDetails.h"
#include "module/guides/beginners/constInfo/BeginnersGuidesNames.h"
#include "module/lists/genlist/stateswitch/switchGenDisplay.h"
#include "module/mainuibtn/stateswitch/switchMainUi.h"
#include "module/map/stateswitch/switchMap.h"
#include "module/map/ui/CMap.h"
#include "module/msgbox/constInfo/MsgboxNames.h"
#include "module/msgbox/proxy/ProxyMsg.h"
#include "module/progressbar/stateswitch/switchProgressbar.h"
#include "module/shell/proxy/ProxyFixedData.h"
#include "module/shell/proxy/ProxyGameState.h"
#include "module/shell/proxy/ProxyLoop.h"
#include "module/shell/proxy/ProxyUser.h"
#include "module/shop/constInfo/ShopNames.h"
#include "module/shop/stateswitch/switchShop.h"
#include "module/sliceheader/stateswitch/switchSliceHeader.h"
#include "module/useraccount/stateswitch/switchUserAccount.h"
#include "services/Cookie.h"
#include "services/Envelope.h"
#include "services/PlatformAPI.h"
#include "services/SoundManager.h"
#include "services/Stream.h"
#include "services/StreamEvent.h"
#include "services/Utilities.h"
#include "words/words.h"

namespace game {

namespace {

constexpr double patience = 90000; // milliseconds until a start-up that hangs is reported
// Both limits are compared with curChildSetpIndex, which execute sets to the row in LogicData,
// counted from 0. Row 5 is STEP_GET_FIXEDDATA and row 8 is STEP_NEW, so a row added or removed
// before them requires new limits. Some handlers then overwrite the index with a finer count of
// their own.
constexpr int firstWatched = 5; // the configuration tables
constexpr int firstSafe = 8; // the watchdog is off from the new player's steps on

ConstInfo& settings() { return ConstInfo::getInstance(); }

}

const std::vector<CmdStart::Logic>& CmdStart::LogicData()
{
    using Steps = ProxyGameState;
    // The order of the rows does not decide what runs next; the notices do. It does matter for the
    // index that the watchdog uses. The third column names the proxy whose own progress is added
    // to the error code.
    static const std::vector<Logic> table {
        { Steps::STEP_START, &CmdStart::StartGame },
        { Steps::STEP_REGISTER, &CmdStart::RegisterBaseModule },
        { Steps::STEP_SHOWHEAD, &CmdStart::ShowMovie },
        { Steps::STEP_LOGIN, &CmdStart::ShowLogin },
        { Steps::STEP_LOGIN_OK, &CmdStart::LoginSuccess },
        { Steps::STEP_GET_FIXEDDATA, &CmdStart::InitConData, ShellProxyName::FixedData },
        { Steps::STEP_FIRST_Heartbeat, &CmdStart::FirstHeartbeat },
        { Steps::STEP_GET_USERDATA, &CmdStart::InitUserData, ShellProxyName::UserData },
        { Steps::STEP_NEW, &CmdStart::NewPlayerAct },
        { Steps::STEP_NEW_OK, &CmdStart::NewPlayerActFinish },
        { Steps::STEP_START_LOOP, &CmdStart::StartHeartbeat },
        { Steps::STEP_INIT_MAP, &CmdStart::EnterGame },
        { Steps::STEP_PROGRESSOVER, &CmdStart::ProgressOver },
        { Steps::STEP_INIT_GENLIST, &CmdStart::InitGenList },
        { Steps::STEP_INIT_CITYDETAIL, &CmdStart::InitCityDetail },
        { Steps::STEP_INIT_SHOP, &CmdStart::InitShop },
        { Steps::STEP_INIT_GENDETAILS, &CmdStart::InitGendetails },
        { Steps::STEP_INIT_BASEUI, &CmdStart::InitBaseUI },
        { Steps::STEP_INIT_CHATROOM, &CmdStart::InitChatroom },
        { Steps::STEP_RestoreTrans, &CmdStart::RestoreTrans },
        { Steps::STEP_StartBeginners, &CmdStart::StartBeginners },
        { Steps::STEP_ResLoadStart, &CmdStart::ResLoadStart },
    };
    return table;
}

// For an unknown step this returns the size of the table, which execute takes as not found.
int CmdStart::indexOf(const std::string& step)
{
    const auto& table = LogicData();
    const auto isNamed = [&](const Logic& logic) { return logic.name == step; };
    return static_cast<int>(std::find_if(table.begin(), table.end(), isNamed) - table.begin());
}

void CmdStart::execute(const NoticeEvent& notice)
{
    // The step comes either as a plain text or, from the callback of a message box, as the first
    // entry of "param". The retry in ShowMovie uses the second form.
    const auto step = notice.body.isText() ? notice.body : notice.body["param"][0];
    const int index = indexOf(step.toText());
    if (index == static_cast<int>(LogicData().size()))
        return;
    curStepName = step.toText();
    curChildSetpIndex = index;
    // Comes before the handler, so the watchdog is already set if the handler throws.
    watch();
    (this->*LogicData()[index].handler)();
}

void CmdStart::watch()
{
    // Before row 8, this asks for a check after 90 seconds. From row 8 on it checks at once, which
    // hides the error text and stops the timer.
    if (curChildSetpIndex < firstSafe)
        app().clock.after(patience, handler(this, &CmdStart::checkProgress));
    else
        checkProgress();
}

// Judges by the index at the time of the check, not by the one at which the timer was set. With 7
// it shows the error text, with 3 it hides the text, and with 8 it hides the text and also stops
// the timer.
void CmdStart::checkProgress()
{
    if (curChildSetpIndex >= firstWatched && curChildSetpIndex < firstSafe)
        showDebugText(LanguageInfo::text("shell_progressError"), handler(this, &CmdStart::onErrorTextTap));
    else
        view.HideDebugText();
    if (curChildSetpIndex >= firstSafe)
        app().clock.stop(handler(this, &CmdStart::checkProgress));
}

// Replaces the error text with one that contains a code for support. With the index at 7 and a
// proxy whose curStepIndex is "3", the code is "0_7_3"; for a step without a proxy in its row it
// is just "0_" and the index.
void CmdStart::onErrorTextTap()
{
    auto code = "0_" + std::to_string(curChildSetpIndex);
    // The lookup is always in range, because execute stores a step's name only after finding it in
    // the table.
    const auto* key = LogicData()[indexOf(curStepName)].proxy; // none for most steps
    if (const auto tables = key ? GetProxy<ProxyFixedData>(ModuleName::shell, key) : nullptr)
        code += "_" + tables->curStepIndex;
    if (const auto players = key ? GetProxy<ProxyUser>(ModuleName::shell, key) : nullptr)
        code += "_" + players->curStepIndex;
    showDebugText(BaseFun::ReplaceString({ "[errorCode]" }, { code }, LanguageInfo::text("shell_progressErrorTip")));
}

void CmdStart::showDebugText(const std::string& text, const Handler<>& onTap)
{
    // The text is placed at 0, 0 first, because its width and height are needed to put it at the
    // middle of the lower edge. The cast drops half pixels: a width of 101 on a stage of 640 gives
    // 269.
    view.ShowDebugText(text, 0, 0, onTap);
    auto& field = *view.debugTextfield;
    field.x = static_cast<int>((settings().STAGEW - field.width()) / 2);
    field.y = settings().STAGEH - field.height();
}

// Never returns null, so callers use the result unchecked. The error names the step's function and
// the missing class.
template <class Class>
Ref<Class> CmdStart::needProxy(const char* key, const char* className, const char* function) const
{
    const auto proxy = GetProxy<Class>(ModuleName::shell, key);
    if (!proxy)
        throw Error(std::string("module.shell.command.CmdStart fun:") + function + " need " + className + "!");
    return proxy;
}

// Reads from the data of the player who is logged in. A path goes down by dots, as in
// "0.vipLevel".
Value CmdStart::userData(const std::string& path, const char* function) const
{
    return needProxy<ProxyUser>(ShellProxyName::UserData, "ProxyUser", function)->GetUserData(settings().uid, path);
}

Value CmdStart::fixedData(const std::string& path, const char* function) const
{
    return needProxy<ProxyFixedData>(ShellProxyName::FixedData, "ProxyFixedData", function)->GetFixedData(path);
}

// Handlers call this last or nearly last. ShowMovie, ShowLogin, InitConData, FirstHeartbeat and
// InitUserData do not call it, since their work goes on after they return.
void CmdStart::SetStepState(const char* step)
{
    needProxy<ProxyGameState>(ShellProxyName::GameState, "ProxyGameState", "SetStepState")->setStepComplete(step);
}

void CmdStart::StartGame()
{
    // Holds back the war orders in CmdAct until InitChatroom sets it again.
    settings().isGameReady = false;
    needProxy<ProxyGameState>(ShellProxyName::GameState, "ProxyGameState", "StartGame")->start();
}

void CmdStart::RegisterBaseModule()
{
    // The modules must be registered before the lines below, which use the message box's proxy and
    // start a module.
    for (const auto* module : baseInfo::START_REGISTERMODULE)
        Facade::getInstance().registerModule(module);
    // Removes messages left from before a new login. It has to come before the AddMsg below, whose
    // message it would otherwise remove as well.
    if (const auto messages = GetProxy<ProxyMsg>(ModuleName::msgbox, MsgboxProxyName::msgProxy))
        messages->CleanAllMsg();
    StartModule(ModuleName::clickring);
    PlatformAPI::getInstance().RegisterNotifiSever();
    if (!PlatformAPI::getInstance().canDevSupport())
        AddMsg(LanguageInfo::text("unsupportedDeviceInfo"));
    SetStepState(ProxyGameState::STEP_REGISTER);
}

void CmdStart::ShowMovie()
{
    // Without a network the step does not go on. Answering the box sends STEP_SHOWHEAD again, so
    // the check repeats until there is a connection.
    if (PlatformAPI::getInstance().networkInfo() == "NotReachable") {
        AddMsg(LanguageInfo::text("default_net_err"),
            { .callBackEvtType = ShellEventType::Start,
                .callBackModuleName = ModuleName::shell,
                .paramArr = list({ ProxyGameState::STEP_SHOWHEAD }) });
        return;
    }
    using Splash = switchSliceHeader;
    // The parts of the opening, in order. A first login shows the logo, the intro and the start
    // screen, but skips the intro if its sound is switched off. Any other login type goes straight
    // to the start screen.
    auto& parts = Splash::getInstance().type;
    if (settings().LoginType != ConstInfo::LoginType_Nomal)
        parts = { Splash::startScreen };
    else if (SoundManager::getInstance().GetSoundState(SoundManager::SOUND_TYPE_HEAD))
        parts = { Splash::logo, Splash::intro, Splash::startScreen };
    else
        parts = { Splash::logo, Splash::startScreen };
    StartModule(ModuleName::sliceheader);
}

void CmdStart::ShowLogin()
{
    auto& login = switchUserAccount::getInstance();
    // Has to precede the next two lines, so that the screen gets this uid and type and nothing
    // from its last use.
    login.clearStyle();
    login.uid = settings().uid;
    login.Type = "login";
    StartModule(ModuleName::useraccount);
}

void CmdStart::LoginSuccess()
{
    PlatformAPI::getInstance().updateToken();
    PlatformAPI::getInstance().pushNotify(PlatformAPI::pushType_Start);
    view.hideUi(ModuleName::sliceheader);
    view.hideUi(ModuleName::useraccount);
    // Completes the step that ShowLogin has left open.
    SetStepState(ProxyGameState::STEP_LOGIN);
}

void CmdStart::InitConData()
{
    // ProgressOver below would show a percentage left from an earlier start-up, so the old one is
    // dropped first.
    loading = {};
    // A new player gets a simulated bar that runs by itself, and isProgress keeps real percentages
    // off the screen meanwhile. For others, ProgressOver unlocks and hides any bar that is still
    // there.
    if (settings().isNewPlayer) {
        // The numbers in this method mark the place reached for the error code. The last one, 7,
        // stays while the tables load, so a load that hangs falls into the range that
        // checkProgress reports.
        curChildSetpIndex = 1;
        auto& progress = switchProgressbar::getInstance();
        progress.lock = true;
        progress.CleanStyle();
        progress.SetStyle(0, "test", "", {}, switchProgressbar::Type_Imitate);
        StartModule(ModuleName::progress);
        isProgress = true;
    } else {
        curChildSetpIndex = 2;
        ProgressOver();
    }
    curChildSetpIndex = 3;
    SoundManager::getInstance().RefreshSoundState();
    SoundManager::getInstance().PlayBgm();
    curChildSetpIndex = 4;
    CFight::getInstance().InitFight(app().stage, handler(this, &CmdStart::ignore));
    curChildSetpIndex = 5;
    const auto tables = needProxy<ProxyFixedData>(ShellProxyName::FixedData, "ProxyFixedData", "InitConData");
    curChildSetpIndex = 6;
    tables->InitCftData();
    ShowFakePct(50, LanguageInfo::text("shell_cmdstart_loadcondata_tip"));
    curChildSetpIndex = 7;
}

void CmdStart::FirstHeartbeat()
{
    curChildSetpIndex = 8;
    needProxy<ProxyLoop>(ShellProxyName::Loop, "ProxyLoop", "FirstHeartbeat")->RefreshData(true);
    curChildSetpIndex = 9;
}

void CmdStart::InitUserData()
{
    curChildSetpIndex = 10;
    AddStatisticsNew(86);
    needProxy<ProxyUser>(ShellProxyName::UserData, "ProxyUser", "InitUserData")->LoadUserData(settings().uid);
    // While the simulated bar runs, this is only remembered, and ProgressOver shows it later.
    ShowFakePct(99, LanguageInfo::text("load_tip_getuserinfo"));
    curChildSetpIndex = 11;
}

// Showing and hiding the screen once builds it during the start-up. The caller must prepare the
// module's switch beforehand, since the screen is shown right here.
void CmdStart::prebuild(const char* module, const char* step)
{
    Facade::getInstance().registerModule(module);
    view.showUi(module);
    view.hideUi(module);
    SetStepState(step);
}

void CmdStart::InitGenList()
{
    auto& generals = switchGenDisplay::getInstance().getItem();
    generals.clearStyle();
    generals.switch_showCity = list({ -1 });
    prebuild(ModuleName::genList, ProxyGameState::STEP_INIT_GENLIST);
}

void CmdStart::InitCityDetail()
{
    switchCityDetail::getInstance().clearStyle();
    prebuild(ModuleName::cityDetail, ProxyGameState::STEP_INIT_CITYDETAIL);
}

void CmdStart::InitShop()
{
    switchShop::getInstance().clearStyle();
    prebuild(ModuleName::shop, ProxyGameState::STEP_INIT_SHOP);
}

void CmdStart::InitGendetails()
{
    switchGenDetails::getInstance().clearStyle();
    prebuild(ModuleName::genDetails, ProxyGameState::STEP_INIT_GENDETAILS);
}

void CmdStart::NewPlayerAct()
{
    loading = {};
    // A simulated bar that is still running is left alone, and STEP_PROGRESSOVER ends it.
    // Otherwise the real bar from the loading steps is unlocked and hidden here.
    if (!isProgress) {
        switchProgressbar::getInstance().lock = false;
        HidePct();
    }
    // Can only turn isNewPlayer on. A player already marked as new stays so until StartFirstFight
    // decides afresh.
    if (IsNeedNewPlayerAct())
        settings().isNewPlayer = true;
    AddStatisticsNew(87);
    // A known player passes this step at once. For a new one it stays open while the SliceAdvise
    // module is shown.
    if (!settings().isNewPlayer) {
        SetStepState(ProxyGameState::STEP_NEW);
        return;
    }
    AddStatisticsNew(88);
    StartModule(ModuleName::SliceAdvise);
}

bool CmdStart::IsNeedNewPlayerAct() const
{
    // One missing value is enough: a player with a nickname but no picture counts as new.
    for (const auto* path : { "0.aidesClaimID", "4.nickName", "4.headPic", "4.userSex" })
        if (userData(path, "IsNeedNewPlayerAct") == nullptr)
            return true;
    return false;
}

void CmdStart::NewPlayerActFinish()
{
    view.hideUi(ModuleName::sliceheader);
    SetStepState(ProxyGameState::STEP_NEW_OK);
}

void CmdStart::EnterGame()
{
    AddStatisticsNew(90);
    // From now on CmdNativeApplication handles the app going away and coming back.
    settings().isLogin = true;
    const auto adviser = userData("0.aidesClaimID", "EnterGame");
    // A player without a claimed adviser gets -1.
    settings().default_advise = adviser.toText().empty() ? -1 : adviser.toInt();
    switchMap::getInstance().clearStyle();
    StartModule(ModuleName::map);
    InitCityType(userData("1.citys", "EnterGame"));
    SetStepState(ProxyGameState::STEP_INIT_MAP);
}

// Finds the cities that have a row of their own in the configuration, matched by cityConfID
// against the city's id. A city stored under key "7" with id 3 takes the first row whose
// cityConfID is 3, and its record is stored under "7" again. Cities without a row are left out.
void CmdStart::InitCityType(const Value& cities)
{
    const auto shown = fixedData("pubinfo.data", "EnterGame")["NeedShowMCCityArr"].items();
    // clips and the switch share this one new record, so what the loop sets reaches the map.
    const auto clips = switchMap::getInstance().mcCitysCtype = record();
    for (const auto& [key, city] : cities.fields()) {
        const auto isOfCity = [&](const Value& row) { return row["cityConfID"].toInt() == city["id"].toInt(); };
        const auto row = std::find_if(shown.begin(), shown.end(), isOfCity);
        if (row != shown.end())
            clips.set(key,
                record({ { "ctype", city["ctype"].toInt() }, { "mcName", (*row)["MCClassName"] },
                    { "callback", (*row)["callbackFun"] }, { "callbackParam", (*row)["callbackParam"] } }));
    }
}

// Runs both as a step of its own and from InitConData.
void CmdStart::ProgressOver()
{
    switchProgressbar::getInstance().lock = false;
    HidePct();
    // Must be cleared before ShowFakePct, which otherwise would only remember the percentage. If
    // the tables are still loading, the real bar then takes over at 50.
    isProgress = false;
    if (loading.percent) // on a slow connection, the simulated progress ends first
        ShowFakePct(loading.percent, loading.tip);
}

void CmdStart::InitBaseUI()
{
    StartModule(ModuleName::mainuimsg);
    StartModule(ModuleName::MsgLine);
    // Reads isNewPlayer as the earlier steps left it. StartFirstFight below sets it anew, so it
    // has to stay behind this check.
    if (!isProgress && !settings().isNewPlayer)
        StartModule(ModuleName::getWorld);
    switchMainUi::getInstance().setType(switchMainUi::TYPE_1st);
    StartModule(ModuleName::mainuibtn);
    SetStepState(ProxyGameState::STEP_INIT_BASEUI);
    StartFirstFight();
}

void CmdStart::StartFirstFight()
{
    // From here on, isNewPlayer means that the first fight is still to come. StartBeginners reads
    // it in that sense.
    settings().isNewPlayer = IsStartFirstFight();
    const auto fight = fixedData("pubinfo.data", "StartFirstFight")["firstFightCfg"];
    if (!settings().isNewPlayer || !fight)
        return;
    // The switch has to be filled before the notice, which carries no data itself.
    switchFightHandle::getInstance().configureSwitch(
        fight[0].toText(), fight[1].toText(), settings().uid, fight[2], !CMap::getInstance().isReady);
    SetNotice(ModuleName::fightHandle, FightHandleCommandName);
}

bool CmdStart::IsStartFirstFight() const
{
    const auto fight = fixedData("pubinfo.data", "IsStartFirstFight")["firstFightCfg"];
    if (!fight)
        return false;
    // The second entry of the configuration is the key of a city, so "12" leads to "1.citys.12".
    // The first fight is due as long as that city is not the lord's.
    return !isLordsCity(userData("1.citys." + fight[1].toText(), "IsStartFirstFight"));
}

void CmdStart::InitChatroom()
{
    // The nickname is stored in Base64. If it is empty, the uid serves as the name in the chat.
    auto name = BaseFun::Base64Decode(userData("4.nickName", "InitChatroom").toText(), ConstInfo::BASE64_CHARS_Decode);
    if (name.empty())
        name = settings().uid;
    const auto group = userData("0", "InitChatroom")["group"]["groupID"];
    auto& stream = Stream::getInstance();
    // The listeners are added before Init, so that the answer to the chat login cannot arrive
    // unheard.
    stream.addEventListener(StreamEvent::LOGINRESPONSE, handler(this, &CmdStart::StreamLoginOK));
    Notice::getInstance().AddListener(
        ModuleName::shell, ShellEventType::DataChange, handler(this, &CmdStart::onDataChange));
    stream.Init(record({ { "uid", settings().uid }, { "name", name },
        { "groupID", isSet(group) ? Value(group.toText()) : -1 }, { "configURL", settings().streamConfig },
        { "vipLevel", userData("0.vipLevel", "InitChatroom").toInt() } }));

    switchChatroom::getInstance().UID = settings().uid;
    ChatRoom::getInstance().OnRecieve();
    Facade::getInstance().registerModule(ModuleName::chatroom);
    if (const auto words = fixedData("keyword.data", "InitChatroom"))
        ChatRoom::getInstance().SetFilterKeys(words["data"].toText());
    SetStepState(ProxyGameState::STEP_INIT_CHATROOM);
    // The last condition for war orders: from now on CmdAct accepts them if no fight is shown and
    // the app is in front.
    settings().isGameReady = true;
}

void CmdStart::StreamLoginOK(Event& response)
{
    // The level is told only after a login with the result 0. Later changes come through
    // onDataChange.
    if (response.data.toInt() == 0)
        tellVipLevel();
}

void CmdStart::onDataChange(const NoticeEvent& notice)
{
    const auto& change = *notice.body.as<NoticeData>();
    // Changes to other players' data, or to other paths of the own data, are ignored.
    if (change.isOf(settings().uid) && change.touches("0.vipLevel"))
        tellVipLevel();
}

/** The chat shows the level beside the player's name. */
void CmdStart::tellVipLevel() const
{
    // Nothing is sent while the player's cookies have VIP_HIDE set.
    if (!Cookie::getInstance().getUserCookies()[SoundManager::VIP_HIDE])
        Stream::getInstance().SetUserVip(userData("0.vipLevel", "tellVipLevel").toInt());
}

void CmdStart::StartHeartbeat()
{
    AddStatisticsNew(89);
    needProxy<ProxyLoop>(ShellProxyName::Loop, "ProxyLoop", "StartHeartbeat")->StartLoop();
    SetStepState(ProxyGameState::STEP_START_LOOP);
}

void CmdStart::RestoreTrans()
{
    // Only starts the check of earlier purchases. The step is complete without waiting for its
    // result.
    SetNotice(ModuleName::shop, ShopCommandType::CmdShopBuy,
        record({ { "logicName", ETShop::RestoreVerify }, { "start", 1 }, { "startUid", settings().uid } }));
    SetStepState(ProxyGameState::STEP_RestoreTrans);
}

void CmdStart::StartBeginners()
{
    // A player who is not new skips the guide, but the step is reported in both cases, so the
    // start-up goes on.
    if (settings().isNewPlayer)
        SetNotice(ModuleName::BeginnersGuides, BeginnersGuidesCommandName::BeginnersGuides,
            record({ { "logicName", ETBeginners::startBeginners } }));
    SetStepState(ProxyGameState::STEP_StartBeginners);
}

void CmdStart::ResLoadStart()
{
    PlatformAPI::getInstance().StartLoadResPack(PlatformAPI::RES_BASE);
    SetStepState(ProxyGameState::STEP_ResLoadStart);
}

void CmdStart::ShowFakePct(int percent, const std::string& tip)
{
    // Stored even when nothing is shown, because ProgressOver picks it up once the simulated bar
    // has ended. With that bar running, a call with 50 and then one with 99 leave 99 to be shown.
    loading = { percent, tip };
    if (isProgress)
        return;
    ShowPct(percent, "start", tip);
    switchProgressbar::getInstance().lock = true;
}

}
