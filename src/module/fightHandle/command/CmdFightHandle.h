#pragma once

#include "app/CCommand.h"
#include "module/fightHandle/stateswitch/switchFightHandle.h"

namespace game {

/**
 * The attack wizard. Every notice runs the steps from the first one. A step that has its value is skipped; the first
 * that lacks it asks for it and waits, or ends the run. The answer may arrive within the call that asks, so a step must
 * do nothing after asking.
 */
class CmdFightHandle final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    /** Stores an answer. False if the run ends here: the player has cancelled, or no step waits for this answer. */
    bool takeAnswer(const Value& body);

    // The steps. Each returns true if the next step may run.
    bool settleDeparture();
    bool settleTarget();
    bool checkPrerequisites();
    bool settleGenerals(bool mayShowTip);
    bool checkWithServer();
    bool march();
    void handOver();

    void askForCity(const char* step, const Value& candidates, const std::string& marked, const char* errorKey);
    void openGeneralList(int most, const Value& hindrances);
    void showAttackTip();

    bool isAtHome() const;
    std::string targetNumber() const;
    std::string ownerForServer() const { return isAtHome() ? "-1" : state.targetUID; }

    switchFightHandle& state = switchFightHandle::getInstance();
    std::string awaitedStep;
    bool isTipDone = false; // the tip about the element has been handled in this run
};

}
