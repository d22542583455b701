#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** Which generals the player has collected, and which he may collect. */
class Codex {
public:
    static constexpr int wiJiangTypeNum = 8; // groups

    /** Takes the tables and the player's nodes by their paths. */
    explicit Codex(const Value& data = record());

    /** Reads the player's generals and his collected set anew. */
    void dataSelect();

    std::vector<int> group(int tab) const;
    bool isCollected(int id) const { return std::ranges::count(collectOkArr, id) > 0; }
    bool isCollectable(int id) const { return std::ranges::count(genDataArr, id) > 0; }
    /** How the server is told of this general; empty when he can't be collected. */
    std::string gidOf(int id) const;
    Value row(int id) const;
    /** Masked, it gives no name away. */
    std::string textDescription(int id, bool isMasked) const;
    /** Cut to two decimals. */
    double percentage() const;

    std::vector<int> genDataArr; // who may be collected: own generals first

private:
    Value data;
    Value canCollects;
    std::vector<int> collectOkArr;
    std::ptrdiff_t newLen = 0; // of the own ones
};

}
