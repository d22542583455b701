#pragma once

#include "app/CCommand.h"

namespace game {

/** Executes the orders of the chat, its pop-ups and the mail form. */
class CmdChatroom final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    void close();
    void ignore() { }
    void follow(const Value& order);
    void stopFollowing(const Value& order);
    void changeBlockList(const Value& answer);
    void passOn(const Value& order);
    void sendMail(const Value& order);
    void closeMailForm(const Value& answer);
    void askForPayments();
    void askForGreeting(const Value& order);
    Ref<class ProxyChatroom> proxy() const;
};

}
