#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** Which missions the player may carry out, and which he has completed. */
class MissionLists {
public:
    enum class Readiness { ok, no4city, dataerr };

    struct Entry {
        Value taskobj; // its row in the table
        bool cando = true; // else it is locked
    };

    /** Takes the tables and the player's nodes by their paths. */
    explicit MissionLists(const Value& data)
        : data(data)
    {
    }

    Readiness checkData_ready() const;
    /** Fills both lists with the missions of that kind. */
    void handlerMissionList(int missionType);
    /** The generals whom an award brings are named only for current missions. */
    std::string getAwardInfo(const Value& award, bool namesGenerals) const;
    int sweepsLeft() const { return data["0"]["saoDangTimes"].toInt(); }

    std::vector<Entry> current; // those that can be carried out come first
    std::vector<Entry> completed;

private:
    bool taskIsCanDO(int index) const;
    bool canDoByCondition(const Value& condition) const;
    Value taskAt(int index) const { return data["task.data"]["task" + std::to_string(index)]; }
    int taskCount() const { return data["task.data"]["num"].toInt(); }
    int mostCurrent() const { return data["pubinfo.data"]["taskShowNums"].toInt(); }

    const Value data;
};

/** Empty for a name that would lead out of the missions' folder. */
std::string missionPicturePath(const Value& task);

}
