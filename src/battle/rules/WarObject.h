#pragma once

#include "game.h"
#include "runtime/data/Value.h"
#include "words/words.h"

#include <string>
#include <vector>

namespace game {

/** One general of a team, or the city itself. The two records are shared with the war object. */
struct DuelMember {
    enum State { waiting, fighting, out }; // the "type" in `nowObj`

    int teamIndex = 0; // 0 is the player's side, on the left
    int memIndex = 0;
    Value startObj; // his values at the start of the war
    Value nowObj; // his current values

    /** His tag in the battle player, such as "team1.mem0". */
    std::string getWho() const { return "team" + std::to_string(teamIndex) + ".mem" + std::to_string(memIndex); }
    /** The name of his data class in the battle player. */
    std::string getClassName() const { return "fighterg" + startObj["styleRes"].toText(); }
    bool is(State state) const { return nowObj["type"] == int(state); }
};

/** The server's description of one battle, which the duel changes in place. */
class WarObject {
public:
    /** Prepares the records for a duel. A team or member without a record does not fight. */
    explicit WarObject(const Value& warObj);

    const Value data;

    int teamNum() const { return static_cast<int>(teams.size()); }
    const std::vector<DuelMember>& members(int team) const { return teams.at(team).members; }
    const Value& getTeamObj(int team) const { return teams.at(team).record; }
    const Value& getMemNowObj(int team, int member) const { return members(team).at(member).nowObj; }
    const Value& getMemStartObj(int team, int member) const { return members(team).at(member).startObj; }
    /** Whether the player chooses this team's skills. */
    bool isPlayersTeam(int team) const { return getTeamObj(team)["aiType"].toText() == "0"; }
    bool isOnPlayersSide(const Value& nowObj) const { return nowObj["banner"] == data["banner"]; }

    std::string getSceneClassName() const { return "scene" + std::to_string(data["spaceID"].toInt()); }
    bool getAutoFight() const { return data["autoFight"].toInt() != 0; }
    bool getAlwaysAutoFight() const { return data["alwaysAuto"].toInt() != 0; }
    bool caseFirstFight() const { return isSet(data["isFirstFight"]); }
    bool caseHideFallBack() const { return isSet(data["hideFallBack"]); }
    bool caseHideTactics() const { return isSet(data["hideTactics"]); }
    bool caseCanChangeFps() const { return isSet(data["canChangeFps"]); }
    /** Where the tick counter starts. */
    int getLoopfps() const;

    bool hasFighterAlive(int team) const;
    int getFastestSpeed() const;
    /** The member to send in next, or -1. */
    int getNewFightMem(int team, bool countOut = true, bool preferCurrent = true) const;
    /** Draws the next number, from 0 to 99, from the server's random string. */
    int getWarRndNum() const;

private:
    struct Team {
        Value record;
        std::vector<DuelMember> members;
    };

    void addTeam(const Value& teamObj);

    std::vector<Team> teams;
};

}
