#pragma once

#include "game.h"
#include "runtime/data/Value.h"

#include <algorithm>
#include <array>

namespace game {

/** The four slots of the screen: the two generals who are combined, and the two who are sacrificed ("victims"). */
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

    /** Returns an empty slot if the general's record or table row is incomplete. */
    static Slot returnGenInfo(const std::string& key, const Value& general);

    /** The filters with which the list of generals opens for that slot. */
    Value listFilters(int slot, int quality) const;
    bool isEmpty() const { return std::ranges::none_of(genInfoArr, &Slot::operator bool); }
    bool canCombine() const { return genInfoArr[0] && genInfoArr[1]; }

    std::array<Slot, 4> genInfoArr;
};

}
