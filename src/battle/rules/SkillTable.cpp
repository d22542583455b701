/*
 * Decides which skills a member may use, from the skill table, the bit masks of owned skills and
 * the use counts in his record. A skill's number is its position in the table, while its "canuse"
 * is its bit in the masks, and the two may differ. selectSkillList turns a mask into skill numbers
 * and getSkillKeyNode turns numbers back into a mask. getCanDoSkill filters the table for the
 * current situation and, on the way, creates missing entries in "skillTimes".
 */
#include "SkillTable.h"

namespace game {

namespace {

constexpr int bitsPerWord = 31;
constexpr int everybody = -1; // "canuse" of a skill that every general has
// The values of a skill's "scene": 0 for use in his own turn, 1 for an answer to an attack.
enum Scene { ownTurn, answer };

/** Also writes a 0 into "skillTimes" if the skill has no count there yet. */
double timesUsed(const Value& nowObj, int skill)
{
    auto times = nowObj["skillTimes"];
    if (!times.isList() && !times.isRecord())
        nowObj.set("skillTimes", times = list());
    const auto used = times[skill];
    if (!used)
        times.set(skill, 0);
    return used.toNumber();
}

bool canDefend(int skill, const Value& attackSkill)
{
    // The attack lists the defences that work against it; the defence skill itself is not
    // consulted.
    const auto defences = attackSkill["effect"]["canDefend"];
    return std::ranges::any_of(defences.itemsInPlace(), [&](const Value& defence) { return defence == skill; });
}

}

SkillTable::SkillTable(const Value& fightParObj)
    : data(fightParObj)
{
    constexpr int most = 10000; // a limit in case the table is damaged
    for (int skill = 0; skill < std::min(data["skillNum"].toInt(), most); ++skill) {
        const auto found = data["skill" + std::to_string(skill)];
        // A gap is stored as an absent value, so that the later records keep their numbers as
        // positions.
        records.push_back(found.isRecord() ? found : Value());
    }
}

SkillList SkillTable::selectSkillList(const Value& owned) const
{
    SkillList skills;
    for (int skill = 0; skill < skillNum(); ++skill) {
        // Skills that everybody has are left out, because they have no bit that a mask could
        // store.
        const bool hasBit = records[skill] && records[skill]["canuse"].toInt() >= 0;
        if (hasBit && caseOwnSkill(owned, skill) && !caseSkillHide(owned, skill))
            skills.push_back(skill);
    }
    return skills;
}

int SkillTable::getSkillNumHasLimit(const SkillList& skills) const
{
    return static_cast<int>(std::ranges::count_if(skills, [&](int skill) { return isLimited(skill); }));
}

Value SkillTable::getSkillKeyNode(const SkillList& skills) const
{
    const auto words = list();
    for (const int skill : skills) {
        // Bit 40 falls into word 1 as bit 9, which adds 512 to that word. With 31 bits per word
        // the sign bit stays clear.
        const int bit = (*this)[skill]["canuse"].toInt(), word = bit / bitsPerWord;
        while (static_cast<int>(words.size()) <= word)
            words.push(0);
        words.set(word, words[word].toInt() | 1 << bit % bitsPerWord);
    }
    return words;
}

SkillList SkillTable::getCanDoSkill(
    const Value& nowObj, const Value& attackSkill, bool includeTactics, bool initialList) const
{
    // While "stopSuperTimes" is above 0, the skills with a "canBlock" are sealed.
    const bool isSealed = !initialList && nowObj["stopSuperTimes"].toNumber() > 0;
    SkillList skills;
    for (int skill = 0; skill < skillNum(); ++skill) {
        if (isSealed && records[skill]["canBlock"].toInt() != 0)
            continue;
        // An initial list contains tactics even if includeTactics is false.
        if (caseSkillCanDo(nowObj, skill, attackSkill, !initialList)
            && (includeTactics || initialList || records[skill]["type"].toInt() != tactic))
            skills.push_back(skill);
    }
    return skills;
}

bool SkillTable::caseCanUseSkill(const Value& words, int bit)
{
    // Negative bits are refused first, since they would give a negative index and shift.
    return bit >= 0 && words[bit / bitsPerWord].toInt() >> bit % bitsPerWord & 1;
}

bool SkillTable::caseOwnSkill(const Value& words, int skill) const
{
    const auto found = (*this)[skill];
    const int bit = found["canuse"].toInt();
    return found && (bit <= everybody || caseCanUseSkill(words, bit));
}

bool SkillTable::caseSkillHide(const Value& owned, int skill) const
{
    // Follows "hide" from grade to grade. If 4 is hidden by 5 and 5 by 6, owning 6 hides 4 even
    // when 5 is not owned.
    for (int step = 0; step < skillNum() && (*this)[skill].has("hide"); ++step) { // the chain may be circular
        skill = (*this)[skill]["hide"].toInt();
        if (caseOwnSkill(owned, skill))
            return true;
    }
    return false;
}

bool SkillTable::caseSkillCanDo(const Value& nowObj, int skill, const Value& attackSkill, bool checkLimits) const
{
    const auto& found = records[skill];
    // Comes before the checks, so that a skill gets its count entry even if it is then refused.
    const double used = timesUsed(nowObj, skill);
    if (found["scene"].toInt() != (attackSkill ? answer : ownTurn) || !caseOwnSkill(nowObj["skill"], skill))
        return false;
    const int limit = found["usenum"].toInt();
    // A limit of 2 allows the skill while the count is 0 or 1; a limit of 0 means no limit.
    if (checkLimits && limit > 0 && used >= limit)
        return false;
    return !attackSkill || canDefend(skill, attackSkill);
}

Value toValue(const SkillList& skills) { return list({ skills.begin(), skills.end() }); }

SkillList toSkillList(const Value& list)
{
    SkillList skills;
    for (const auto& skill : list.itemsInPlace())
        skills.push_back(skill.toInt());
    return skills;
}

}
