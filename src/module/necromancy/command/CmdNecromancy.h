/*
 * Declares the command that sits between the market's screen and its proxy. The ask methods open a
 * question, and the take methods act on its answer.
 */
#pragma once

#include "app/CCommand.h"
#include "module/necromancy/proxy/ProxyNecromancy.h"
#include "module/pub/proxy/ProxyLogicProcessController.h"

namespace game {

/** Confirms the market's orders and sends them. It uses the `ProxyLogicProcessController` of "genDetails". */
class CmdNecromancy final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    /* Both proxies are looked up at each call, so the command holds no reference to them. */
    Ref<ProxyLogicProcessController> flow() const;
    Ref<ProxyNecromancy> market() const;

    void close();
    void follow(const Value& order);
    void askToBuy(const Value& order);
    void askToKill(const Value& order);
    void askToLock(const Value& order);
    void askToDraw(const Value& order);
    /* The style is taken by value because confirm appends its own buttons and callback data to it. */
    void confirm(const std::string& text, MsgStyle style = {});
    void takeAnswer(const Value& order, const Value& answer);
    void takeDrawAnswer(const Value& order, int pressed);
};

}
