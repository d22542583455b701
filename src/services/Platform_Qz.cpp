/*
 * Drives a channel's SDK through native classes that are looked up by name, so that the client
 * also runs where they are absent. constant() finds the classes and reads their constants,
 * manager() takes the SDK's object from one of them, and ask() calls a function on it. Init has to
 * succeed before Login, pay or a page does anything. Their return codes only tell whether the
 * request was accepted; the outcome comes later as an event, which onInit, onLogin or onPurchase
 * passes to the stored callback.
 */
#include "Platform_Qz.h"

#include "app/ConstInfo.h"
#include "app/ModuleName.h"
#include "app/Notice.h"
#include "app/ShellNames.h"

namespace game {

namespace {

// The order must match the enum Role, whose values are used as indexes into this table.
constexpr const char* classNames[] {
    "com.kiv.KivQzSDK",
    "com.kiv.events.AppPurchaseEvent",
    "com.kiv.events.AppUpdateEvent",
    "com.kiv.events.InvalidPlatformEvent",
    "com.kiv.events.LoginEvent",
    "com.kiv.events.NetworkInfoEvent",
    "com.kiv.events.InitQzEvent",
};

void restart() { Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::ErrorOrder); }

}

int Platform_Qz::APPID() { return ConstInfo::getInstance().Get_AppID(); }
std::string Platform_Qz::APPKEY() { return ConstInfo::getInstance().Get_AppKey(); }

void Platform_Qz::findClasses()
{
    // Tests the first six classes and leaves out initEvent, which may be missing. As long as one
    // of the six is absent, each call looks them all up again, so classes that turn up later are
    // still found.
    if (std::all_of(classes.begin(), classes.begin() + initEvent, [](const auto& found) { return bool(found); }))
        return;
    for (int role = 0; role < roles; ++role)
        classes[role] = NativeExtension::find(classNames[role]);
}

// Looks the classes up itself, so callers needn't do it first. A missing class gives an empty
// value.
Value Platform_Qz::constant(Role role, const std::string& name)
{
    auto& platform = getInstance();
    platform.findClasses();
    const auto& found = platform.classes[role];
    return found ? found->constant(name) : Value();
}

Ref<NativeExtension> Platform_Qz::manager()
{
    return Ref<NativeExtension>(constant(sdk, "manager").as<NativeExtension>());
}

// Needs a manager and doesn't test for one. Callers first check isSupported() or `initialised`,
// which becomes true only after isSupported() has passed.
Value Platform_Qz::ask(const std::string& function, const std::vector<Value>& arguments)
{
    return manager()->call(function, arguments);
}

bool Platform_Qz::isSupported()
{
    const auto found = manager();
    return found && found->call("isSupported", {});
}

bool Platform_Qz::isLogined()
{
    // A login in the state LOGIN_STATE_PTDL doesn't count, even though the SDK itself reports one.
    return isSupported() && ask("isLogined") && ask("getAccountLoginState") != constant(sdk, "LOGIN_STATE_PTDL");
}

void Platform_Qz::Init(int appID, const std::string& appKey, bool, const Callback& callback)
{
    // Stored before the checks, since endInit answers through it on failure too.
    initCallback = callback;
    if (appID == 0 || appKey.empty() || !isSupported()) {
        endInit(false);
        return;
    }
    if (initialised) {
        endInit(true);
        return;
    }
    // A call during a running initialisation stops here; otherwise the listeners below would be
    // added twice. The pending event then answers the newer callback.
    if (std::exchange(isInitialising, true))
        return;
    // The listeners come before the request, so that an early answer isn't missed.
    listen(loginEvent, "LOGINEVENT", handler(this, &Platform_Qz::onLogin));
    listen(purchaseEvent, "PURCHASEEVENT", handler(this, &Platform_Qz::onPurchase));
    listen(initEvent, "INITEVENT", handler(this, &Platform_Qz::onInit));
    listen(invalidPlatformEvent, "INVALIDPLATFORMCHANGEEVENT", handler(this, &Platform_Qz::onInvalidPlatform));
    applyOrientation();
    constexpr bool withDebug = false; // whatever the caller says
    ask("Init", { appID, appKey, withDebug });
}

void Platform_Qz::listen(Role role, const char* eventName, const Handler<Event&>& listener)
{
    // An event whose class or constant is missing has an empty type and is passed over.
    const auto type = constant(role, eventName).toText();
    if (!type.empty())
        manager()->addEventListener(type, listener);
}

void Platform_Qz::onInit()
{
    setAutoRotation(true);
    endInit(true);
}

void Platform_Qz::endInit(bool success)
{
    initialised = success;
    isInitialising = false;
    // The flags are already set when the callback runs, so isInit() is right inside it. The stored
    // callback is emptied first, so a new one set by a nested Init isn't wiped afterwards.
    std::exchange(initCallback, {})(success ? Init_SUCCESS : Init_ERROR);
}

int Platform_Qz::accountState()
{
    if (!initialised)
        return CODE_ERR_INIT;
    return isLogined() ? CODE_OK : CODE_ERR_LOGINED;
}

int Platform_Qz::Login(const Callback& callback)
{
    if (!initialised)
        return CODE_ERR_INIT;
    loginCallback = callback;
    applyOrientation();
    ask("showLogin");
    // Says only that the login page was requested; the result goes to the callback through
    // onLogin.
    return CODE_OK;
}

// Without a login the record is { type: 2 } and has no "uin", so callers must look at "type"
// first.
Value Platform_Qz::GetLoginUin()
{
    const int state = accountState();
    const auto account = record({ { "type", state } });
    if (state == CODE_OK)
        account.set("uin", ask("getLoginUin"));
    return account;
}

int Platform_Qz::pay(const std::string& first, const std::string& second, const std::string& third, double fourth,
    double fifth, int sixth, const std::string& seventh, const Callback& callback)
{
    if (const int state = accountState(); state != CODE_OK)
        return state;
    applyOrientation();
    // Stored before the purchase is requested, as its event may come while the call is still
    // running.
    payCallback = callback;
    const auto answer = ask("buyProduct", { first, second, third, fourth, fifth, sixth, seventh });
    // A negative answer is a refusal: -1 gives CODE_ERR_BUY, while 0 or 5 gives CODE_OK.
    return answer.toInt() >= 0 ? CODE_OK : CODE_ERR_BUY;
}

int Platform_Qz::ShowenterPlatform()
{
    const int state = accountState();
    if (state == CODE_OK) {
        applyOrientation();
        ask("ShowenterPlatform");
    }
    return state;
}

void Platform_Qz::Logout()
{
    if (isLogined())
        ask("doLogout");
}

// Takes the SDK's function name of a page. Unlike ShowenterPlatform, it doesn't ask for a login.
void Platform_Qz::showPage(const char* function)
{
    if (!initialised || !isSupported())
        return;
    applyOrientation();
    ask(function);
}

/** The SDK's pages get the stage's initial orientation, as a desktop's screen never rotates. */
void Platform_Qz::applyOrientation()
{
    if (stage)
        setScreenOrientation(UIDeviceOrientationFaceUp().toText());
}

void Platform_Qz::setScreenOrientation(const std::string& orientation)
{
    if (isSupported())
        ask("setScreenOrientation", { orientation });
}

void Platform_Qz::setAutoRotation(bool on)
{
    if (isSupported())
        ask("setAutoRotation", { on });
}

void Platform_Qz::onLogin(Event& event)
{
    const auto result = event.data["typeEvent"];
    // A cancelled login restarts instead of reaching the callback. Other results are handed on as
    // they are, errors included, for the caller to tell apart.
    if (result == Login_USER_CANCEL_LOGINED())
        restart();
    else
        std::exchange(loginCallback, {})(result);
}

void Platform_Qz::onPurchase(Event& event) { std::exchange(payCallback, {})(event.data["typeEvent"]); }

void Platform_Qz::onInvalidPlatform()
{
    // The event alone isn't enough: while the account is still logged in, the game goes on.
    if (!isLogined())
        restart();
}

}
