#pragma once

#include "action/tarDataClass.h"
#include "resPonseClass.h"
#include "stage/resource/LoadEntry.h"

#include <map>

namespace game {

class BattlePlayer;

/**
 * Plays rounds one after another: loads a round's new fighters, starts its units, triggers the waiting units on the
 * fighters' events, and moves on when every fighter is at rest. A listener may queue more rounds from within an event.
 */
class RoundRunner final : public Object {
public:
    explicit RoundRunner(BattlePlayer& player)
        : player(player)
    {
    }

    /** Does nothing if already running. */
    void roundInit();
    void roundRelease();

    void playRound(const std::vector<Round>& rounds);
    /** Skips fighters that are not on the stage. */
    tarDataClass GetTargetData(const std::vector<std::string>& tags) const;

    /** Keeps a removed fighter's data until no other fighter of its class is left. */
    void releaseWhenClassFree(const std::string& className, const Value& data);
    /** Releases the kept data, and the data class, of each class that has no fighter left. */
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
