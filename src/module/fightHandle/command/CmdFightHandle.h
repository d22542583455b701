#pragma once

#include "app/CCommand.h"
#include "module/fightHandle/stateswitch/switchFightHandle.h"

namespace game {

/**
 * The attack wizard. Every notice runs its steps from the start: one that is settled passes, the first other one asks
 * and waits, or ends the run. An answer may come within the call that asks, so a step does nothing after it has asked.
 */
class CmdFightHandle final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    /** False when the run doesn't go on: the player has gone back, or nobody waits for this answer. */
    bool takeAnswer(const Value& body);

    // Each tells whether it has passed.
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
    bool isTipDone = false; // in this run
};

}
