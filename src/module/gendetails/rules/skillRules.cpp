/*
 * Sorts the skills of the duel table into base, grouped and ungrouped ones, and reads a general's
 * ownership and level of a single skill. A skill counts only if skillData has a row for it;
 * negative ids have none.
 */
#include "skillRules.h"

#include <map>

namespace game::skillRules {

namespace {

Value skillRow(int skill, const Value& skillData)
{
    return skill < 0 ? Value() : skillData["skill"]["s" + std::to_string(skill)];
}

}

Grouping GetSkillGroupData(const Value& duelSkills, const Value& skillData)
{
    Grouping all;
    // The nested maps sort groups by id and members by index, whatever their order in the table.
    // Indexes 0 and 2 end up at places 0 and 1; of two skills with the same index, the later one
    // stays.
    std::map<int, std::map<int, int>> groups;
    const int count = std::min<int>(duelSkills["skillNum"].toInt(), duelSkills.size());
    for (int place = 0; place < count; ++place) {
        const int skill = duelSkills["skill" + std::to_string(place)]["canuse"].otherwise(0).toInt();
        const auto row = skillRow(skill, skillData);
        // A missing entry would read as skill 0, hence the second test.
        if (!row || !duelSkills.has("skill" + std::to_string(place)))
            continue;
        if (row["type"].toInt() == 0)
            all.base.push_back(skill);
        else if (row["groupID"] != nullptr && row["groupID"].toNumber(-1) >= 0)
            groups[row["groupID"].toInt()][row["groupIndex"].toInt()] = skill;
        else
            all.super.push_back(skill);
    }
    for (const auto& [id, members] : groups) {
        auto& group = all.groups.emplace_back();
        for (const auto& [place, skill] : members)
            group.push_back(skill);
    }
    return all;
}

int GetSkillState(int skill, const Value& gen, const Value& skillData, int invalid)
{
    constexpr int skillsOfWord = 31;
    if (!skillRow(skill, skillData))
        return 0;
    // Each number holds 31 flags: skill 40 is bit 9 of number 1, and the result is then 512, not
    // 1.
    return gen[invalid ? "invalidSkill" : "skill"][skill / skillsOfWord].toInt() & 1 << skill % skillsOfWord;
}

int GetSkillLevel(int skill, const Value& gen, const Value& skillData)
{
    const auto row = skillRow(skill, skillData);
    if (!row)
        return 0;
    // A row without "levelup" counts as having levels.
    if (row["levelup"] != nullptr && row["levelup"].toNumber(1) <= 0)
        return -1;
    return gen["skillDetail"]["s" + std::to_string(skill)]["level"].toInt();
}

}
