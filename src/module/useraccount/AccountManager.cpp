#include "AccountManager.h"

#include "app/ConstInfo.h"
#include "app/HelpType.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "app/ShellNames.h"
#include "runtime/core/Log.h"
#include "runtime/system/System.h"
#include "services/ChannelSdk.h"
#include "services/Envelope.h"
#include "services/PlatformAPI.h"
#include "services/Utilities.h"

namespace game {

namespace {

constexpr double comeBackDelay = 900; // milliseconds
constexpr auto forumInBrowser = "tuw"; // an operator whose players read the forum outside the game
constexpr std::size_t groupSize = 3;

const Value& edition() { return ConstInfo::getInstance().edition; }

void removeFirst(std::string& text, char letter)
{
    if (const auto found = text.find(letter); found != text.npos)
        text.erase(found, 1);
}

}

bool AccountManager::isShowMyAccount() { return bool(edition()["isShowMyAccount"]); }
bool AccountManager::isInitSDK() { return bool(edition()["isInitSDK"]); }
bool AccountManager::isAccount() { return bool(edition()["isAccount"]); }

void AccountManager::initSDK(const CallBack& callBack)
{
    if (!callBack)
        throw Error("class AccountManager fun:initSDK need initCallBack!");
    if (isInit)
        return;
    step = 0;
    isShowFF = false;
    initCallBack = callBack;
    sdk = NativeExtension::find(ChannelSdk::className);
    if (!sdk) {
        logLine("the channel's kit is missing");
        onInit(false);
        return;
    }
    sdk->addEventListener(ChannelSdk::callBack, handler(this, &AccountManager::onEvent));
    call(ChannelSdk::setOrientation, { "landscape" });
    const auto ids = edition()["channelIDs"];
    call(ChannelSdk::init, { false, 0, ids[0], ids[1], ids[2], edition()["channelServer"], false, false });
}

Value AccountManager::call(const char* function, const std::vector<Value>& arguments)
{
    Value result;
    if (sdk)
        attempt([&] { result = sdk->call(function, arguments); });
    return result;
}

void AccountManager::GetAccount(const CallBack& callBack, const Value&)
{
    if (!callBack)
        throw Error("class AccountManager fun:GetAccount need CallBackFun!");
    initCallBack = {};
    CallBackFun = callBack;
    if (isLogin) {
        step = 1;
        answerLoggedIn();
    } else if (sdk) {
        call(ChannelSdk::login, { false, "", nullptr });
    } else {
        answerFailed();
    }
}

void AccountManager::onEvent(Event& event)
{
    const auto type = event.data["type"];
    const auto code = event.data["code"];
    if (type == ChannelSdk::type_InitSDK)
        onInit(code == ChannelSdk::success);
    else if (type == ChannelSdk::type_Logout && code == ChannelSdk::failure)
        restart();
    else if (code == ChannelSdk::loginClosed)
        onLoginClosed();
}

void AccountManager::onInit(bool isDone)
{
    isInit = isInit || isDone;
    if (const auto callBack = std::exchange(initCallBack, {}))
        callBack(record({ { "suc", isDone }, { "msg", isDone ? "初始化成功" : "初始化失败" } }));
    else if (isDone)
        call(ChannelSdk::login, { false, "", nullptr });
}

void AccountManager::onLoginClosed()
{
    const bool hasSession = !call(ChannelSdk::sessionID).toText().empty();
    if (hasSession && isLogin)
        return;
    isLogin = hasSession;
    if (!hasSession) {
        if (step != 0)
            SetNotice(ModuleName::shell, ShellEventType::ErrorOrder);
        else
            answerFailed();
        return;
    }
    if (step != 0) {
        PlatformAPI::getInstance().Minimize();
        PlatformAPI::getInstance().showGame(comeBackDelay, ConstInfo::getInstance().Get_id());
    }
    answerLoggedIn();
}

void AccountManager::restart()
{
    isLogin = false;
    step = 1;
    SetNotice(ModuleName::shell, ShellEventType::ErrorOrder);
}

void AccountManager::answerLoggedIn()
{
    if (step == 0)
        answer(record({ { "suc", true } }));
    else
        loadChannelAccount();
}

void AccountManager::answerFailed() { answer(record({ { "suc", false } })); }

void AccountManager::answer(const Value& result)
{
    if (const auto callBack = CallBackFun)
        callBack(result);
}

void AccountManager::loadChannelAccount()
{
    LoadURL(make<WebRequest>(edition()["payHost"].toText() + "/zopay/getzoname.php" + BaseFun::randomKey(), "POST",
                record({ { "data", call(ChannelSdk::sessionID) }, { "isDebug", 0 } })),
        CNetItem::TYPE_TEXT, handler(this, &AccountManager::onChannelAccount),
        handler(this, &AccountManager::answerFailed));
}

void AccountManager::onChannelAccount(const Value& text, const Ref<WebRequest>&)
{
    auto account = BaseFun::JSONDecode(text.toText())["zoid"].toText();
    if (account.empty()) {
        answerFailed();
        return;
    }
    removeFirst(account, '@');
    removeFirst(account, '.');
    account += edition()["AccountSuffix"].toText();
    answer(record({ { "suc", true }, { "account", account }, { "pwd", MakePassword(account) } }));
}

std::string AccountManager::MakePassword(const std::string& account)
{
    const auto& settings = ConstInfo::getInstance();
    const auto digits
        = BaseFun::MD5Encode(BaseFun::Base64Encode(account, settings.BASE64_CHARS_Encode), settings.MD5_CHARS_Encode);
    std::string mixed;
    for (const auto& group : edition()["passwordOrder"].items())
        mixed += digits.substr(group.toInt() * groupSize, groupSize);
    return BaseFun::MD5Encode(mixed, settings.MD5_CHARS_Encode).substr(0, 10);
}

void AccountManager::EnterUserCenter() { call(ChannelSdk::userCenter); }

void AccountManager::EnterForumCenter()
{
    auto address = LanguageInfo::has("forumUrl") ? LanguageInfo::text("forumUrl") : "";
    if (address.empty())
        address = HelpType::GetHelpUrl(HelpType::helpType_defalut);
    if (ConstInfo::getInstance().GET_PlatformOperators() == forumInBrowser)
        openInBrowser(address);
    else
        ShowWeb(address);
}

void AccountManager::showFloatButton(double x, double y)
{
    if (isInit && !std::exchange(isShowFF, true))
        call(ChannelSdk::showFloatButton, { x, y });
}

void AccountManager::hideFloatButton()
{
    if (!isInit)
        return;
    call(ChannelSdk::hideFloatButton);
    isShowFF = false;
}

}
