#pragma once

#include "app/CCommand.h"

namespace game {

class ProxyChallenge;
class ProxyLogicProcessController;

/** Turns a chosen activity into a run of the attack wizard. */
class CmdChallenge final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    /** False for an answer that no flow waits for. */
    bool admit(const Value& body);
    void startDirectly() { startWizard("", list()); }
    void checkBoss(const Value& body);
    void startLive(const Value& body);
    void chooseGeneral(const Value& order);
    /** Ends the flow. */
    void startWizard(const std::string& departure, const Value& generals);

    Ref<ProxyLogicProcessController> logic() const;
    Ref<ProxyChallenge> proxy() const;
};

}
