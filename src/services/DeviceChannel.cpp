/*
 * Answers the calls meant for a channel's SDK with what the device itself offers: a random ID,
 * kept in Credentials, serves as the session ID. Initialising and logging in are answered later by
 * an event, the session ID by the return value, and paying and the user centre by opening a page
 * or a message. A function not listed in call does nothing and returns an empty value.
 */
#include "DeviceChannel.h"

#include "ChannelSdk.h"
#include "Utilities.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "app/MsgItem.h"
#include "app/Notice.h"
#include "app/ShellNames.h"
#include "module/msgbox/constInfo/MsgboxNames.h"
#include "runtime/files/Credentials.h"
#include "runtime/files/Files.h"
#include "runtime/net/WebAddress.h"
#include "runtime/text/Markup.h"

#include <random>

namespace game {

namespace {

constexpr auto secretName = "device";

std::string randomID()
{
    std::string id;
    std::random_device chance;
    for (int part = 0; part < 4; ++part) {
        // Eight hex digits and the closing zero. Leading zeros are kept, 255 giving 000000ff, so
        // the ID always has 32 characters.
        char digits[9];
        std::snprintf(digits, sizeof digits, "%08x", chance());
        id += digits;
    }
    return id;
}

void showMessage(const char* key, const MsgStyle& style)
{
    // The folder is escaped because a path may hold characters that mean something in markup.
    const auto text = BaseFun::ReplaceString({ "@uid", "@folder" },
        { ConstInfo::getInstance().uid, escaped(Files::place(Files::Folder::storage)) }, LanguageInfo::text(key));
    Notice::getInstance().SetNotice(ModuleName::msgbox, MsgboxEventType::AddMsg, make<MsgItem>(text, style));
}

}

Value DeviceChannel::call(const std::string& function, const std::vector<Value>& arguments)
{
    auto& clock = app().clock;
    // Sent through the clock and not from here, so that the caller has returned before the event
    // arrives.
    if (function == ChannelSdk::init)
        clock.after(1, handler(this, &DeviceChannel::tell, ChannelSdk::type_InitSDK, ChannelSdk::success));
    if (function == ChannelSdk::login)
        logIn();
    // Paying needs at least one argument; the last one is the trade's ID.
    if (function == ChannelSdk::pay)
        openPaymentPage(arguments.back().toText());
    if (function == ChannelSdk::userCenter)
        showAccount();
    if (function == ChannelSdk::sessionID)
        return deviceID();
    return {};
}

const std::string& DeviceChannel::deviceID()
{
    const auto first = id.empty() ? randomID() : id; // a player may delete his data while he plays
    // A known ID is offered again, so it outlives a deletion of the stored data. If it can be
    // neither found nor saved, the known one stays, or the text stays empty and logIn shows a
    // message.
    return id = Credentials::findOrSave(secretName, first).value_or(id);
}

void DeviceChannel::logIn()
{
    // Both ways end in the same event. With an ID it comes by itself, without one only when the
    // player has answered the message.
    const auto close = handler(this, &DeviceChannel::tell, ChannelSdk::type_Login, ChannelSdk::loginClosed);
    if (deviceID().empty())
        showMessage("useraccount_msg_nodevice", { .onAnswer = close });
    else
        app().clock.after(1, close);
}

/** The pay host's own page asks the player whether he wants to pay. */
void DeviceChannel::openPaymentPage(const std::string& tradeId)
{
    // Escaping keeps a trade ID with characters such as "&" inside its parameter.
    const auto page
        = ConstInfo::getInstance().edition["payHost"].toText() + "/zopay/ask.php?trade=" + escapedUri(tradeId);
    Notice::getInstance().SetNotice(ModuleName::shell, ShellEventType::ActOrder, list({ "runweb|" + page }));
}

void DeviceChannel::showAccount()
{
    showMessage("useraccount_msg_device", { .title = LanguageInfo::text("userDetail_ButsName_AccountSet") });
}

void DeviceChannel::tell(const char* type, int code)
{
    dispatchEvent(Event(ChannelSdk::callBack, record({ { "type", type }, { "code", code } })));
}

}
