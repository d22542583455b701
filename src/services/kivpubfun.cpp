/*
 * Forwards calls to a native extension and turns every outcome into a value. The public methods go
 * through `askAndroid`, `orderAndroid` or `orderIOS`, which check the platform before `ask` makes
 * the call and catches what it throws. Messages from the extension take the other way: `onStatus`
 * receives them and dispatches them as events to this object's listeners.
 */
#include "kivpubfun.h"

#include "app/ConstInfo.h"
#include "runtime/core/Log.h"

namespace game {

namespace {

constexpr auto extensionID = "com.kiv.nativeext.kivpubfun";
constexpr auto refused = "notSupport";
constexpr auto textAnswer = "textAlertCallBack";

// Logs the line and returns the fixed refusal, so that a caller can return both in one step.
Value refuse(const char* line = "当前系统不支持")
{
    Log::named("platform").debug(line);
    return refused;
}

}

bool kivpubfun::isSupportIOS() const { return ConstInfo::getInstance().GET_Platform() == ConstInfo::platform_IOS; }

bool kivpubfun::isSupportAndroid() const
{
    return ConstInfo::getInstance().GET_Platform() == ConstInfo::platform_Android;
}

Value kivpubfun::ask(const char* function, const std::vector<Value>& arguments)
{
    // Reset for each call, because the order methods read it right after `ask` to tell an error
    // text from a normal answer.
    hasFailed = false;
    try {
        // The lookup and the listener registration happen once. If nothing is found, `context`
        // stays null and the next call looks again.
        if (!context) {
            context = NativeExtension::find(extensionID);
            if (!context)
                throw Error("the app has no extension " + std::string(extensionID));
            context->addEventListener("status", handler(this, &kivpubfun::onStatus));
        }
        return context->call(function, arguments);
    } catch (const std::exception& error) {
        hasFailed = true;
        return error.what();
    }
}

// Passes the answer on unchanged, an error text included, and refuses without a log entry.
Value kivpubfun::askAndroid(const char* function) { return isSupportAndroid() ? ask(function) : refused; }

// Drops the extension's own answer: the caller gets "" on success and the error text on failure.
Value kivpubfun::orderAndroid(const char* function, const std::vector<Value>& arguments)
{
    if (!isSupportAndroid())
        return refuse();
    const auto answer = ask(function, arguments);
    return hasFailed ? answer : "";
}

// Works like `orderAndroid`, but success is null here, not "".
Value kivpubfun::orderIOS(const char* function, const std::vector<Value>& arguments)
{
    if (!isSupportIOS())
        return refuse();
    const auto answer = ask(function, arguments);
    return hasFailed ? answer : nullptr;
}

void kivpubfun::onStatus(Event& event)
{
    const auto code = event.data["code"].toText(), level = event.data["level"].toText();
    // Set before the dispatch, since "change" carries no data and its listeners have to read this
    // field. Code "a" with level "b" gives "e.code:a  e.level:b".
    type = "e.code:" + code + "  e.level:" + level;
    dispatchEvent(Event("change"));
    if (code != textAnswer)
        return;
    textFieldAlertEvent answer(textFieldAlertEvent::KIVPUB_TEXTALERTEVENT);
    // For this code the level holds the answer of the text input.
    answer.typeEvent = level;
    dispatchEvent(answer);
}

Value kivpubfun::showFiveStar(const std::string& id) { return orderIOS("showFiveStar", { id }); }

Value kivpubfun::textFieldAlert(const std::string& title, const std::string& message, const std::string& cancleButton,
    const std::string& otherButton)
{
    return orderIOS("showFieldAlert", { title, message, cancleButton, otherButton });
}

Value kivpubfun::moveToBack() { return orderAndroid("kivMoveToBack"); }
Value kivpubfun::getNetWorkInf() { return askAndroid("kivCheckNetWork"); }
Value kivpubfun::getCpuInfo() { return askAndroid("kivGetCpuInfo"); }
Value kivpubfun::getSystemMemory() { return askAndroid("kivGetSystemMemory"); }
Value kivpubfun::getSDCardInfo() { return askAndroid("kivGetSDCardInfo"); }

Value kivpubfun::showGame(int time, const std::string& appID) { return orderAndroid("kivShowGame", { time, appID }); }

Value kivpubfun::loadFile(const std::string& fileName, int size)
{
    // Checks the platform itself only to log another line; the returned value is the same as from
    // `orderAndroid`.
    return isSupportAndroid() ? orderAndroid("kivLoadFile", { fileName, size }) : refuse("isSupportAndroid");
}

Value kivpubfun::showNotification(const std::string& notify, const std::string& title, const std::string& content,
    int notifyId, const std::string& auto_cancle, int icon)
{
    return orderAndroid("kivShowNotification", { notify, title, content, notifyId, auto_cancle, icon });
}

Value kivpubfun::clearNotification(int notifyId) { return orderAndroid("kivClearNotification", { notifyId }); }

Value kivpubfun::alarmNotify(int time, const std::string& notify, const std::string& title, const std::string& content,
    int notifyId, const std::string& appId, const std::string& auto_cancle, int icon)
{
    return orderAndroid("kivAlarmNotify", { time, notify, title, content, notifyId, appId, auto_cancle, icon });
}

Value kivpubfun::ClearlarmNotify() { return orderAndroid("kivClearAlarmNotify"); }

}
