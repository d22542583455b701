#pragma once

#include "NativeExtension.h"

namespace game {

/** The analytics service, the device's mute switch and its network state, on devices that have them. */
class NativeExtAPI final : public Object {
public:
    static NativeExtAPI& getInstance() { return single<NativeExtAPI>(); }

    // Classes of the extensions.
    static constexpr auto ANALYTICS = "com.kiv.Analytics"; // setAppVersion, setKey, startSession, stopSession
    static constexpr auto MUTE_SWITCH = "com.kiv.MuteSwitch"; // apply

    bool isAnalyticsStart = false;

    void AnalyticsStart(const std::string& appVersion, const std::string& key);
    void AnalyticsStop();
    /** Makes the sounds follow the device's mute switch. */
    void SoundApply();
    /** Calls back on each change of the network; false on a device that doesn't report it. */
    bool AddNetworkInfoNotice(const Handler<const std::string&>& callback);

private:
    void onNetworkInfo(Event& event);

    OnlyOne<NativeExtAPI> onlyOne { "NativeExtAPI is singleton!" };
    Handler<const std::string&> networkCallback;
    Ref<NativeExtension> network;
};

}
