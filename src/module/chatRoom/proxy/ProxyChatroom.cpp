/*
 * Passes the chat connection's events to the module and the module's requests to the game server.
 * Both directions end in notices or direct calls: a stream event is wrapped and posted as an
 * order, while a reply reaches the mail form, the notice about payments or the open chat through
 * the handlers given with the request. The stream listeners exist from onRegister to onRemove.
 */
#include "ProxyChatroom.h"

#include "app/BusinessType.h"
#include "app/ModuleName.h"
#include "module/chatRoom/ui/ChatRoom.h"
#include "module/chatRoom/ui/HelpDocManager.h"
#include "module/mail/ui/CSendEmail.h"
#include "runtime/data/Json.h"
#include "services/Stream.h"
#include "words/words.h"

namespace game {

namespace {

// Registration and removal both run through this one list, so a new event type needs an entry here
// only.
constexpr const char* relayedEvents[] = { StreamEvent::LOGINRESPONSE, StreamEvent::GROUPCHANNEL,
    StreamEvent::WORLDCHANNEL, StreamEvent::PERSONCHANNEL, StreamEvent::CONNECTCLOSE, StreamEvent::PERSONRESPONSE };

}

void ProxyChatroom::onRegister()
{
    for (const auto* type : relayedEvents)
        Stream::getInstance().addEventListener(type, handler(this, &ProxyChatroom::relay));
}

void ProxyChatroom::onRemove()
{
    // The removal names the same object and method as the registration, which identifies the
    // listener to take out.
    for (const auto* type : relayedEvents)
        Stream::getInstance().removeEventListener(type, handler(this, &ProxyChatroom::relay));
}

void ProxyChatroom::relay(StreamEvent& event)
{
    // The body holds its own copy of the event, so it doesn't depend on the reference passed in
    // here.
    postOrder(
        ChatroomCommandName::chatroom, ETChatroom::msgreceive, record({ { "event", make<StreamEventBody>(event) } }));
}

void ProxyChatroom::AddAttention(const std::string& uid, int act)
{
    send(BusinessType::AddAttention, record({ { "uid", uid }, { "act", act } }), { .tip = true });
}

void ProxyChatroom::SendEmail(const std::string& toUid, const std::string& msg, const std::string& title)
{
    auto& form = CSendEmail::getInstance();
    // The form's state follows the outcome: whenTaken belongs to success, and whenAnswered serves
    // both the step before it and a failure. The sending display appears only if the request
    // really went out.
    const bool isSent
        = send(BusinessType::SendEmail, record({ { "toUid", toUid }, { "msg", msg }, { "title", title } }),
            { .before = form.whenAnswered(), .onOk = form.whenTaken(), .onFailure = form.whenAnswered() });
    if (isSent)
        form.showSending();
}

void ProxyChatroom::GetVipData()
{
    // The failure handler is bound to an empty value, so both outcomes end in onPayments and a
    // waiting screen gets its notice in either case.
    send(BusinessType::GETINFO_USER, record({ { "p", list({ "8|pays" }) }, { "uid", ownUid() } }),
        { .handOn = Sending::HandOn::nothing,
            .onReply = handler(this, &ProxyChatroom::onPayments),
            .quiet = true,
            .onFailure = handler(this, &ProxyChatroom::onPayments, Value()) });
}

void ProxyChatroom::onPayments(const Value& reply)
{
    SetNotice(ModuleName::chatroom, ETChatroom::getPayInfoOK, isOk(reply) ? reply : Value());
}

void ProxyChatroom::SendContinueslyLoad(int index)
{
    // The success handler takes no argument because onGreeting reads the raw reply text itself. A
    // failure is dropped without a trace, and the day then stays ungreeted in the local store.
    ServerInterface(BusinessType::continueslyLoad, record({ { "index", index }, { "atype", 20 }, { "gid", 100 } }),
        handler(this, &ProxyChatroom::onGreeting), handler(this, &ProxyChatroom::ignore));
}

/** This reply comes without the envelope. */
void ProxyChatroom::onGreeting()
{
    const auto greeting = readJson(replyText());
    if (!greeting)
        return;
    HelpDocManager::getInstance().topGroup = greeting["topGroup"];
    ChatRoom::getInstance().cookieFlush(greeting);
}

}
