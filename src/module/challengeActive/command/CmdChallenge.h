#pragma once

#include "app/CCommand.h"

namespace game {

class ProxyChallenge;
class ProxyLogicProcessController;

/** Starts the attack wizard for a chosen activity. */
class CmdChallenge final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    /** False for an answer that the current action does not wait for. */
    bool admit(const Value& body);
    void startDirectly() { startWizard("", list()); }
    void checkBoss(const Value& body);
    void startLive(const Value& body);
    void chooseGeneral(const Value& order);
    /** Ends the current action and starts the attack wizard. */
    void startWizard(const std::string& departure, const Value& generals);

    Ref<ProxyLogicProcessController> logic() const;
    Ref<ProxyChallenge> proxy() const;
};

}
