#pragma once

#include "game.h"
#include "runtime/data/Value.h"

#include <vector>

namespace game {

/** Skill numbers. */
using SkillList = std::vector<int>;

/**
 * The table of all skills, and who may use which.
 * What a general owns and what he carries into a duel are lists of words with 31 skills each, one for a bit.
 */
class SkillTable {
public:
    static constexpr int none = -1;
    static constexpr int ATTACK_SKILL_INDEX = 35; // the plain attack, which is always at hand
    static constexpr int PULL_BACK_INDEX = -10000; // chosen in place of a skill to give up
    enum Type { basic, special, tactic };

    explicit SkillTable(const Value& fightParObj);

    const Value data;

    int skillNum() const { return static_cast<int>(records.size()); }
    /** Absent for a number without a record. */
    Value operator[](int skill) const { return skill >= 0 && skill < skillNum() ? records[skill] : Value(); }
    bool isLimited(int skill) const { return (*this)[skill]["usenum"].toInt() != 0; }

    /** What the general owns, without the lower grades of what he has. */
    SkillList selectSkillList(const Value& owned) const;
    int getSkillNumHasLimit(const SkillList& skills) const;
    static Value getSkillKeyNode(const SkillList& skills);

    /**
     * What a member can use now: against the given attack, or without one in his own turn.
     * The initial list holds what he could use at all, whatever is sealed or used up.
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
