#pragma once

#include "game.h"
#include "runtime/data/Value.h"

/** Skills outside a duel. `duelSkills` is the table "fightParObj", `skillData` the table "skill". */
namespace game::skillRules {

/** The ids of all skills that a general can have. */
struct Grouping {
    std::vector<int> base;
    std::vector<std::vector<int>> groups; // each ordered from its weakest skill, without gaps
    std::vector<int> super; // the skills that are in no group
};

Grouping GetSkillGroupData(const Value& duelSkills, const Value& skillData);
/** Not 0 when the general owns the skill or, with `invalid`, has it marked as invalid. */
int GetSkillState(int skill, const Value& gen, const Value& skillData, int invalid = 0);
/** The skill's level, counted from 0; -1 for a skill without levels. */
int GetSkillLevel(int skill, const Value& gen, const Value& skillData);

}
