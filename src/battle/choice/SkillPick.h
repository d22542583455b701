#pragma once

#include "battle/rules/SkillTable.h"
#include "runtime/core/Random.h"

namespace game {

/** The player's selection of the limited skills that a general takes into a duel. */
class SkillPick {
public:
    SkillPick(const SkillTable& table, const SkillList& owned, int allowed);

    const int selectMaxNum;

    bool owns(int skill) const { return std::ranges::count(skillListNeedChose, skill) > 0; }
    bool isChosen(int skill) const { return std::ranges::count(handSkillList, skill) > 0; }
    int count() const { return static_cast<int>(handSkillList.size()); }

    /** Selects or deselects a skill that the general owns. If that makes too many, the oldest selection is dropped. */
    void toggle(int skill);
    void pickAtRandom(Random& random);

    /** In ascending order. */
    SkillList chosen() const;
    /** The chosen skills followed by the general's unlimited ones. */
    SkillList result() const;

private:
    SkillList skillListNeedChose;
    SkillList freeList;
    SkillList handSkillList; // in the order chosen
};

}
