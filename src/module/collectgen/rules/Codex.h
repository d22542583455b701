#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** Which generals the player has collected, and which he may collect. */
class Codex {
public:
    static constexpr int wiJiangTypeNum = 8; // the number of groups, one for each tab

    /** `data` holds the tables and the player's nodes by their paths. */
    explicit Codex(const Value& data = record());

    /** Recomputes the collected and the collectable generals from the player's data. */
    void dataSelect();

    std::vector<int> group(int tab) const;
    bool isCollected(int id) const { return std::ranges::count(collectOkArr, id) > 0; }
    bool isCollectable(int id) const { return std::ranges::count(genDataArr, id) > 0; }
    /** The id to send to the server for this general; empty if he can't be collected. */
    std::string gidOf(int id) const;
    Value row(int id) const;
    /** With `isMasked` the names are replaced by "??". */
    std::string textDescription(int id, bool isMasked) const;
    /** The collected share in per cent, truncated to two decimals. */
    double percentage() const;

    std::vector<int> genDataArr; // ids of the collectable generals, the player's own first

private:
    Value data;
    Value canCollects;
    std::vector<int> collectOkArr;
    std::ptrdiff_t newLen = 0; // how many of `genDataArr` are the player's own
};

}
