#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** A fixed set of generals, and the level to which the player has raised it. */
struct GeneralSet {
    std::string gSerial; // the set's key, such as "d3"
    Value row;

    /** The sets with this number of generals, in the table's order. */
    static std::vector<GeneralSet> ofSize(int size);

    /** The player's record of this set; absent until the set is opened. */
    Value progress() const;
    int level() const { return progress()["lv"].toInt(); }
    bool isHighest() const { return level() >= row["maxlv"].toInt(); }

    std::string displayName() const;
    std::string awardText() const;
    /** For each prop: its name, how many the next level costs, and how many the player has. */
    std::vector<std::string> needLines() const;
    std::string costCaption() const;
};

/** Whether this general is in the player's service, directly or as a lieutenant or wife of another general. */
bool isGenExist(const Value& id);

}
