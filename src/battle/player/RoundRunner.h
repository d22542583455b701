#pragma once

#include "action/tarDataClass.h"
#include "resPonseClass.h"
#include "stage/resource/LoadEntry.h"

#include <map>

namespace game {

class BattlePlayer;

/**
 * Plays rounds one after another: loads the fighters that a round brings, starts its units, lets the waiting ones
 * answer the fighters' events, and goes on when every fighter is at rest. Whoever hears of that may give it more at
 * once.
 */
class RoundRunner final : public Object {
public:
    explicit RoundRunner(BattlePlayer& player)
        : player(player)
    {
    }

    /** Does nothing while it runs. */
    void roundInit();
    void roundRelease();

    void playRound(const std::vector<Round>& rounds);
    /** Leaves out those who aren't on the stage. */
    tarDataClass GetTargetData(const std::vector<std::string>& tags) const;

    /** Keeps a fighter's data until no other of its class is left. */
    void releaseWhenClassFree(const std::string& className, const Value& data);
    /** Releases such data, and the data class too. */
    void releaseClassFree();

private:
    void checkRunNextRound();
    void perPlayRound();
    void pushRoundFighter();
    bool caseClassLoaded();
    void roundClassLoaded(LoadEntries& results);
    void roundClassParedFun();
    void InitRoundFighter();
    void doRound();
    void responseEventFun(ResponseEvent& event);
    /** False when the fighter isn't on the stage. */
    bool someBodyDoSomething(RoundUnit& unit, const NodeWords& respondedNodes = {}, const Value& extra = {});

    BattlePlayer& player;
    bool isRunning = false;
    std::vector<std::shared_ptr<Round>> totalRoundList;
    int roundIndex = -1;
    std::shared_ptr<Round> curRound;
    LoadEntries needLoadClass;
    int dispatchID = 0;
    resPonseClass RPClass;
    std::map<std::string, std::vector<Value>> waitReleaseObj;
};

}
