/*
 * Declares the two commands behind a lord's card, one that runs its actions and one that closes
 * it. The first looks up the logic controller and the proxy in execute() and shares them with its
 * private handlers.
 */
#pragma once

#include "app/CCommand.h"
#include "module/details/userdetail/proxy/ProxyUserDetail.h"
#include "module/pub/proxy/ProxyLogicProcessController.h"

namespace game {

/** Runs the current action of a lord's card. */
class CmdUserDetail final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    void rename(const Value& body);
    void openAccountCentre();
    void showUserInfoHelp(const Value& body);
    void RemoveDebuff(const Value& body);
    void askForRemoval(const Value& start);
    void handleVip(const Value& body);
    void offerVip(const Value& start);
    void ask(const std::string& text, const char* title, const char* yes, const std::vector<std::string>& options = {});
    /* True on the first pass of an action; ask() ends that state. */
    bool isStart() const { return logic->curLogic->status == ProxyLogicProcessController::Logic_Start; }

    Ref<ProxyLogicProcessController> logic;
    Ref<ProxyUserDetail> proxy;
};

/** Closes the card. */
class CmdUserDetailUIDsp final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;
};

}
