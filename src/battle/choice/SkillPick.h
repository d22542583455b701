#pragma once

#include "battle/rules/SkillTable.h"
#include "runtime/core/Random.h"

namespace game {

/** The limited skills that a general takes into a duel, while the player picks them. */
class SkillPick {
public:
    SkillPick(const SkillTable& table, const SkillList& owned, int allowed);

    const int selectMaxNum;

    bool owns(int skill) const { return std::ranges::count(skillListNeedChose, skill) > 0; }
    bool isChosen(int skill) const { return std::ranges::count(handSkillList, skill) > 0; }
    int count() const { return static_cast<int>(handSkillList.size()); }

    /** Chooses a skill of his, or drops it again. With one too many, the earliest gives way. */
    void toggle(int skill);
    void pickAtRandom(Random& random);

    /** In ascending order. */
    SkillList chosen() const;
    /** With his unlimited skills. */
    SkillList result() const;

private:
    SkillList skillListNeedChose;
    SkillList freeList;
    SkillList handSkillList; // in the order chosen
};

}
