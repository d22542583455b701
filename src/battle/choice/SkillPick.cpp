/*
 * Splits a general's skills into limited ones, which must be picked, and free ones, which are
 * added to the result unasked.
 */
#include "SkillPick.h"

namespace game {

SkillPick::SkillPick(const SkillTable& table, const SkillList& owned, int allowed)
    : selectMaxNum(std::max(allowed, 0))
{
    for (const int skill : owned)
        (table.isLimited(skill) ? skillListNeedChose : freeList).push_back(skill);
}

void SkillPick::toggle(int skill)
{
    // The erase does the deselecting here; a skill that is not owned changes nothing.
    if (!owns(skill) || std::erase(handSkillList, skill) > 0)
        return;
    handSkillList.push_back(skill);
    // With a maximum of 2, picking 9 after 4 and 7 leaves 7 and 9. With a maximum of 0, the new
    // skill itself is dropped.
    if (count() > selectMaxNum)
        handSkillList.erase(handSkillList.begin());
}

void SkillPick::pickAtRandom(Random& random)
{
    constexpr int swaps = 50;
    const int size = static_cast<int>(skillListNeedChose.size());
    for (int swap = 0; swap < swaps && size > 0; ++swap) {
        const int one = random.below(size), other = random.below(size);
        std::swap(skillListNeedChose[one], skillListNeedChose[other]);
    }
    handSkillList.assign(skillListNeedChose.begin(), skillListNeedChose.begin() + std::min(size, selectMaxNum));
}

SkillList SkillPick::chosen() const
{
    auto skills = handSkillList;
    std::ranges::sort(skills);
    return skills;
}

SkillList SkillPick::result() const
{
    auto skills = chosen();
    skills.insert(skills.end(), freeList.rbegin(), freeList.rend());
    return skills;
}

}
