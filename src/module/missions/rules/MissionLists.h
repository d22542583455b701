#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** Which missions the player may carry out, and which he has completed. */
class MissionLists {
public:
    enum class Readiness { ok, no4city, dataerr };

    struct Entry {
        Value taskobj; // the mission's row in the table
        bool cando = true; // false for a locked mission
    };

    /** `data` holds the tables and the player's nodes by their paths. */
    explicit MissionLists(const Value& data)
        : data(data)
    {
    }

    Readiness checkData_ready() const;
    /** Fills `current` and `completed` with the missions of this `SwitchMission::Type`. */
    void handlerMissionList(int missionType);
    /** The text of an award. Generals in it are listed only with `namesGenerals`. */
    std::string getAwardInfo(const Value& award, bool namesGenerals) const;
    int sweepsLeft() const { return data["0"]["saoDangTimes"].toInt(); }

    std::vector<Entry> current; // the unlocked missions come first
    std::vector<Entry> completed;

private:
    /** False once the mission has been completed. */
    bool taskIsCanDO(int index) const;
    bool canDoByCondition(const Value& condition) const;
    Value taskAt(int index) const { return data["task.data"]["task" + std::to_string(index)]; }
    int taskCount() const { return data["task.data"]["num"].toInt(); }
    int mostCurrent() const { return data["pubinfo.data"]["taskShowNums"].toInt(); }

    const Value data;
};

/** Empty if the picture's name contains a path separator. */
std::string missionPicturePath(const Value& task);

}
