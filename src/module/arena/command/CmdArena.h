#pragma once

#include "app/CCommand.h"

namespace game {

class ProxyArena;
class ProxyLogicProcessController;

/**
 * Executes the arena's orders, one at a time. Answers from message boxes and from the list of generals continue the
 * current order.
 */
class CmdArena final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    void close();
    void loadRankList();
    void showRankList(const Value& body);
    void showHelp();
    void showOpponent(const Value& body);
    void getReward();
    void follow(const Value& body);
    void showOwnGeneral(const Value& body);
    void removeGeneral(const Value& body);

    // These orders have several steps, and are called again for each answer.
    void fight(const Value& body);
    void removeFailTime(const Value& body);
    void despise(const Value& body);
    void addGenerals(const Value& body);

    void chooseGenerals(const Value& order);
    void fillSlots(const Value& slots, const Value& ids);
    /** Shows a confirmation box and marks the order as waiting for its answer. */
    void confirm(const std::string& question, const char* noKey = "buts_cancel", const char* yesKey = "buts_sure");
    /** Ends the order. Returns the body that began it if the answer is yes, else absent. */
    Value takeConfirmation(const Value& answer);
    bool isAtStart() const;

    Ref<ProxyLogicProcessController> logic() const;
    Ref<ProxyArena> proxy() const;
};

}
