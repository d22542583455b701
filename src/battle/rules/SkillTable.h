#pragma once

#include "game.h"
#include "runtime/data/Value.h"

#include <vector>

namespace game {

/** Skill numbers. */
using SkillList = std::vector<int>;

/**
 * The table of all skills, and who may use which. The skills that a general owns, and those that he carries into a
 * duel, are stored as bit masks: lists of integers ("words") with 31 skills each.
 */
class SkillTable {
public:
    static constexpr int none = -1;
    static constexpr int ATTACK_SKILL_INDEX = 35; // the plain attack, which is always available
    static constexpr int PULL_BACK_INDEX = -10000; // chosen instead of a skill to surrender
    enum Type { basic, special, tactic };

    explicit SkillTable(const Value& fightParObj);

    const Value data;

    int skillNum() const { return static_cast<int>(records.size()); }
    /** Absent for a number without a record. */
    Value operator[](int skill) const { return skill >= 0 && skill < skillNum() ? records[skill] : Value(); }
    bool isLimited(int skill) const { return (*this)[skill]["usenum"].toInt() != 0; }

    /** The skills in this bit mask, without those of which it also has a higher grade. */
    SkillList selectSkillList(const Value& owned) const;
    int getSkillNumHasLimit(const SkillList& skills) const;
    /** The bit mask of these skills, all of which must have a bit. */
    Value getSkillKeyNode(const SkillList& skills) const;

    /**
     * The skills that a member can use now: as a defence against `attackSkill`, or in his own turn if that is absent.
     * With `initialList`, sealed and used-up skills are included.
     */
    SkillList getCanDoSkill(
        const Value& nowObj, const Value& attackSkill, bool includeTactics = false, bool initialList = false) const;

private:
    static bool caseCanUseSkill(const Value& words, int bit);
    bool caseOwnSkill(const Value& words, int skill) const;
    bool caseSkillHide(const Value& owned, int skill) const;
    bool caseSkillCanDo(const Value& nowObj, int skill, const Value& attackSkill, bool checkLimits) const;

    std::vector<Value> records;
};

Value toValue(const SkillList& skills);
SkillList toSkillList(const Value& list);

}
