#include "DeviceChannel.h"

#include "ChannelSdk.h"
#include "app/ConstInfo.h"
#include "app/Notice.h"
#include "app/ShellNames.h"
#include "runtime/files/Credentials.h"
#include "runtime/net/WebAddress.h"

#include <random>

namespace game {

namespace {

constexpr auto secretName = "device";

std::string randomID()
{
    std::string id;
    std::random_device chance;
    for (int part = 0; part < 4; ++part) {
        char digits[9];
        std::snprintf(digits, sizeof digits, "%08x", chance());
        id += digits;
    }
    return id;
}

}

Value DeviceChannel::call(const std::string& function, const std::vector<Value>& arguments)
{
    auto& clock = app().clock;
    if (function == ChannelSdk::init)
        clock.after(1, handler(this, &DeviceChannel::tell, ChannelSdk::type_InitSDK, ChannelSdk::success));
    if (function == ChannelSdk::login)
        clock.after(1, handler(this, &DeviceChannel::tell, ChannelSdk::type_Login, ChannelSdk::loginClosed));
    if (function == ChannelSdk::pay)
        openPaymentPage(arguments.back().toText());
    if (function == ChannelSdk::sessionID)
        return deviceID();
    return {};
}

const std::string& DeviceChannel::deviceID()
{
    if (!id.empty())
        return id;
    const auto saved = Credentials::find(secretName);
    id = saved.value_or("");
    if (saved && id.empty()) {
        id = randomID();
        Credentials::save(secretName, id);
    }
    return id;
}

/** The pay host's own page asks the player whether he wants to pay. */
void DeviceChannel::openPaymentPage(const std::string& tradeId)
{
    const auto page
        = ConstInfo::getInstance().edition["payHost"].toText() + "/zopay/ask.php?trade=" + escapedUri(tradeId);
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::ActOrder, list({ "runweb|" + page }));
}

void DeviceChannel::tell(const char* type, int code)
{
    dispatchEvent(Event(ChannelSdk::callBack, record({ { "type", type }, { "code", code } })));
}

}
