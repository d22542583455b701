#pragma once

#include "game.h"
#include "runtime/data/Value.h"

#include <algorithm>
#include <array>

namespace game {

/** The two generals who are combined, and the two victims. */
class CombiningSlots {
public:
    static constexpr int MAX_INDEX = 4; // the highest quality
    static constexpr int firstVictim = 2;

    struct Slot {
        std::string gID = {}; // empty for an empty slot
        Value general = {};
        Value row = {};
        std::array<double, 4> figures = {}; // attack, defence, speed and their mean
        std::array<double, 4> mostFigures = {};

        explicit operator bool() const { return !gID.empty(); }
    };

    /** An empty slot for a general of whom too little is known. */
    static Slot returnGenInfo(const std::string& key, const Value& general);

    /** What the list of generals may offer for that slot. */
    Value listFilters(int slot, int quality) const;
    bool isEmpty() const { return std::ranges::none_of(genInfoArr, &Slot::operator bool); }
    bool canCombine() const { return genInfoArr[0] && genInfoArr[1]; }

    std::array<Slot, 4> genInfoArr;
};

}
