/*
 * Reaches optional device features through extensions looked up by class name. Where one is
 * missing, the call does nothing or returns false.
 */
#include "NativeExtAPI.h"

#include "runtime/core/Log.h"

namespace game {

void NativeExtAPI::AnalyticsStart(const std::string& appVersion, const std::string& key)
{
    // Once a start has succeeded, later calls do nothing; after a failed one the flag stays false
    // and another call tries again.
    if (isAnalyticsStart || appVersion.empty() || key.empty())
        return;
    const auto analytics = NativeExtension::find(ANALYTICS);
    isAnalyticsStart = analytics && attempt([&] {
        analytics->call("setAppVersion", { appVersion });
        analytics->call("setKey", { key });
        analytics->call("startSession", {});
    });
}

void NativeExtAPI::AnalyticsStop()
{
    if (const auto analytics = NativeExtension::find(ANALYTICS))
        attempt([&] { analytics->call("stopSession", {}); });
}

void NativeExtAPI::SoundApply()
{
    if (const auto muteSwitch = NativeExtension::find(MUTE_SWITCH))
        attempt([&] { muteSwitch->call("apply", {}); });
}

bool NativeExtAPI::AddNetworkInfoNotice(const Handler<const std::string&>& callback)
{
    // A later call replaces the callback, even if it then returns false.
    networkCallback = callback;
    const auto device = NativeExtension::find("com.kiv.DeviceInformation");
    const auto event = NativeExtension::find("com.kiv.events.NetworkInfoEvent");
    if (!device || !event)
        return false;
    // The calls and the listener go to this manager object, not to the extension it was found
    // through; the event's name comes from a second extension.
    network = Ref<NativeExtension>(device->constant("manager").as<NativeExtension>());
    if (!network || !network->call("isSupported", {}))
        return false;
    network->addEventListener(
        event->constant("NETWORKINFOCHANGEEVENT").toText(), handler(this, &NativeExtAPI::onNetworkInfo));
    return true;
}

void NativeExtAPI::onNetworkInfo(Event& event) { networkCallback(event.data["typeNetwork"].toText()); }

}
