#pragma once

#include "app/CProxy.h"
#include "module/chatRoom/constInfo/ChatroomNames.h"
#include "services/StreamEvent.h"

namespace game {

constexpr auto ChatroomProxyName = ChatroomProxyType::chatroom;

/** An event of the chat connection, as a notice carries it. */
struct HeardEvent final : Object {
    explicit HeardEvent(const StreamEvent& event)
        : event(event)
    {
    }
    const StreamEvent event;
};

/** Tells the module what the chat server sends, and asks the game server for it. Failures show nothing. */
class ProxyChatroom final : public CProxy {
public:
    void onRegister() override;
    void onRemove() override;

    /** Act 0 follows the player, 1 stops following. */
    void AddAttention(const std::string& uid, int act = 0);
    /** The mail form closes when the server has taken the mail. */
    void SendEmail(const std::string& toUid, const std::string& msg, const std::string& title);
    /** The notice "getPayInfoOK" always answers. */
    void GetVipData();
    /** Asks for the greeting after 1 to 4 days of logins in a row. */
    void SendContinueslyLoad(int index);

private:
    void relay(StreamEvent& event);
    void onMailEnded() { HideLoadingTip(); }
    void onMailTaken();
    void onPayments(const Value& reply);
    void onGreeting();
    void ignore() { }
};

}
