#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** A fixed group of generals, and how far the player has raised it. */
struct GeneralSet {
    std::string gSerial; // its key
    Value row;

    /** The sets of so many generals, in the table's order. */
    static std::vector<GeneralSet> ofSize(int size);

    /** The player's record of it; none before he has opened it. */
    Value progress() const;
    int level() const { return progress()["lv"].toInt(); }
    bool isHighest() const { return level() >= row["maxlv"].toInt(); }

    std::string displayName() const;
    std::string awardText() const;
    /** For each prop: its name, how many the next step takes, and how many the player has. */
    std::vector<std::string> needLines() const;
    std::string costCaption() const;
};

/** He serves the player, himself or as the companion of another. */
bool isGenExist(const Value& id);

}
