#pragma once

#include "app/CProxy.h"
#include "module/chatRoom/constInfo/ChatroomNames.h"
#include "services/StreamEvent.h"

namespace game {

constexpr auto ChatroomProxyName = ChatroomProxyType::chatroom;

/** Wraps an event of the chat connection, so that a notice can carry it. */
struct StreamEventBody final : Object {
    explicit StreamEventBody(const StreamEvent& event)
        : event(event)
    {
    }
    const StreamEvent event;
};

/**
 * Posts the chat server's events as notices, and sends the module's requests to the game server. Failures show no
 * message.
 */
class ProxyChatroom final : public CProxy {
public:
    void onRegister() override;
    void onRemove() override;

    /** `act` 0 follows the player, 1 stops following. */
    void AddAttention(const std::string& uid, int act = 0);
    /** The mail form closes when the server has accepted the mail. */
    void SendEmail(const std::string& toUid, const std::string& msg, const std::string& title);
    /** Fetches the player's payments. The notice "getPayInfoOK" follows, even after a failure. */
    void GetVipData();
    /** Fetches the greeting for 1 to 4 consecutive days with a login. */
    void SendContinueslyLoad(int index);

private:
    void relay(StreamEvent& event);
    void onPayments(const Value& reply);
    void onGreeting();
    void ignore() { }
};

}
