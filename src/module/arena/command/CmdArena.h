#pragma once

#include "app/CCommand.h"

namespace game {

class ProxyArena;
class ProxyLogicProcessController;

/** Carries out the arena's orders, one at a time. The answers of boxes and of the list come back to their order. */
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
    void loadOpponents();
    void follow(const Value& body);
    void showOwnGeneral(const Value& body);
    void removeGeneral(const Value& body);

    // These have several steps.
    void fight(const Value& body);
    void removeFailTime(const Value& body);
    void despise(const Value& body);
    void addGenerals(const Value& body);

    void chooseGenerals(const Value& order);
    void fillSlots(const Value& slots, const Value& ids);
    /** Asks the player, and waits for his answer. */
    void confirm(const std::string& question, const char* noKey = "buts_cancel", const char* yesKey = "buts_sure");
    /** Ends the order. Gives the body that began it when the answer is yes, else nothing. */
    Value takeConfirmation(const Value& answer);
    bool isAtStart() const;

    Ref<ProxyLogicProcessController> logic() const;
    Ref<ProxyArena> proxy() const;
};

}
