#pragma once

#include "NativeExtension.h"

namespace game {

/** Carries the answer of the extension's text input. */
struct textFieldAlertEvent : Event {
    static constexpr auto KIVPUB_TEXTALERTEVENT = "kiv_textFieldAlertEvent";

    explicit textFieldAlertEvent(const std::string& type, bool bubbles = false)
        : Event(type, {}, bubbles)
    {
    }

    std::string typeEvent;
};

/**
 * The developer's own extension for phones: device information, notifications, alarms and a few dialogs. Every
 * operation returns its result, "notSupport" on another platform, or the text of the error. Nothing is ever thrown.
 */
class kivpubfun final : public EventDispatcher {
public:
    static kivpubfun& getInstance() { return single<kivpubfun>(); }

    static constexpr auto NET_WIFI = "ReachableViaWiFi";
    static constexpr auto NET_3G = "ReachableViaWWAN";
    static constexpr auto NET_NO = "NotReachable";

    static constexpr auto FLAG_AUTO_CANCLE = "FLAG_AUTO_CANCLE"; // the notification goes away when it is tapped
    static constexpr auto FLAG_NO_CLEAR = "FLAG_NO_CLEAR"; // the player can't clear it
    static constexpr int defaultIcon = 2130837507; // number of the Android resource

    std::string type; // describes the extension's last message, which the event "change" announces

    bool isSupported() const { return isSupportIOS() || isSupportAndroid(); }
    bool isSupportIOS() const;
    bool isSupportAndroid() const;

    // On iOS. The answer to the alert comes as an event.
    Value showFiveStar(const std::string& id);
    Value textFieldAlert(const std::string& title, const std::string& message = "",
        const std::string& cancleButton = "确定", const std::string& otherButton = "取消");

    // On Android.
    Value moveToBack();
    Value getNetWorkInf();
    Value getCpuInfo();
    Value getSystemMemory();
    Value getSDCardInfo();
    Value showGame(int time, const std::string& appID);
    Value loadFile(const std::string& fileName, int size);
    Value showNotification(const std::string& notify, const std::string& title, const std::string& content,
        int notifyId, const std::string& auto_cancle = FLAG_AUTO_CANCLE, int icon = defaultIcon);
    Value clearNotification(int notifyId);
    Value alarmNotify(int time, const std::string& notify, const std::string& title, const std::string& content,
        int notifyId, const std::string& appId, const std::string& auto_cancle = FLAG_AUTO_CANCLE,
        int icon = defaultIcon);
    Value ClearlarmNotify();

private:
    /** What the extension answers. */
    Value ask(const char* function, const std::vector<Value>& arguments = {});
    Value askAndroid(const char* function);
    /** "" when all went well. */
    Value orderAndroid(const char* function, const std::vector<Value>& arguments = {});
    Value orderIOS(const char* function, const std::vector<Value>& arguments);
    void onStatus(Event& event);

    Ref<NativeExtension> context; // none before the first use
    bool hasFailed = false; // the last call failed
};

}
