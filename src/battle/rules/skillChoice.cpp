/*
 * Works out what a fighter may choose, what the computer picks and how likely a skill is to
 * succeed. offeredSkills() narrows the table's candidates by the conditions in skillTerms, and
 * autoChoseSkill() picks from that list, trying a direct skill before a random draw. A choice of
 * defence reads duel.attackSkillObj, so the attack must be set before it.
 */
#include "skillChoice.h"

#include "SkillImpact.h"
#include "skillTerms.h"

namespace game {

namespace {

bool isDefense(const Value& skill) { return skill["scene"].toInt() == 1; }
// Clamps before narrowing, so that a rate beyond the range of int cannot wrap around.
int percent(std::int64_t rate) { return static_cast<int>(std::clamp<std::int64_t>(rate, 0, 100)); }

/** Picks a random special or basic skill, each group with the same chance. Returns -1 if the drawn group is empty. */
int drawSkill(const SkillTable& table, const SkillList& skills, Random& random)
{
    const auto ofType = [&](SkillTable::Type type) {
        auto group = skills;
        std::erase_if(group, [&](int skill) { return table[skill]["type"].toInt() != type; });
        return group;
    };
    auto group = ofType(SkillTable::special);
    // Without special skills the draw falls to the basic ones. The reverse does not hold: if basic
    // is drawn and empty, the result is none even when special skills are left.
    if (random.fraction() <= 0.5 || group.empty())
        group = ofType(SkillTable::basic);
    return group.empty() ? SkillTable::none : group[random.below(static_cast<int>(group.size()))];
}

int rateOfAttack(const SkillTable& table, int attack, const Sides& sides)
{
    const SkillImpact effect(table[attack], sides);
    const auto defences = table.getCanDoSkill(sides[1], table[attack]);
    if (defences.empty())
        return percent(effect.calcRate());
    int sum = 0;
    for (const int defence : defences) {
        // Each defence starts from a fresh copy of the unanswered effect, so that the changes of
        // one defence do not carry over to the next.
        auto answered = effect;
        answered.replaceWhenCandefend(attack, table[defence]);
        sum += percent(answered.calcRate());
    }
    // Integer division drops the fraction: rates of 50, 75 and 80 add up to 205 and give 68.
    return sum / static_cast<int>(defences.size());
}

}

std::string fullListKey(const Duel& duel, ChoiceKind kind)
{
    return kind == ChoiceKind::attack ? "InitAttackSkill"
                                      : "InitDefenseSkill" + std::to_string(duel.attackSkillObj->skillIndex);
}

SkillList offeredSkills(const Duel& duel, ChoiceKind kind, bool byHand)
{
    const auto& member = duel.chooser(kind);
    const auto attack = kind == ChoiceKind::defense ? duel.attackSkillObj->skillObj : Value();
    if (kind == ChoiceKind::defense && !attack["effect"]["canDefend"])
        return {};
    // The full list is stored only once per key, and later calls keep the first one. As the key
    // for a defence contains the attack's number, each attack gets its own list.
    if (const Value key = fullListKey(duel, kind); !member.nowObj[key].isList())
        member.nowObj.set(key, toValue(duel.skills.getCanDoSkill(member.nowObj, attack, true, true)));
    return removeCanNotDo(duel, duel.skills.getCanDoSkill(member.nowObj, attack, byHand), member, !byHand);
}

int autoChoseSkill(const Duel& duel, ChoiceKind kind, Random& random)
{
    const auto skills = offeredSkills(duel, kind, false);
    if (skills.empty())
        return SkillTable::none;
    int skill = doDirectSkill(duel, skills, duel.chooser(kind));
    if (skill == SkillTable::none)
        skill = drawSkill(duel.skills, skills, random);
    // An attack whose draw came up empty falls back to the plain attack index, while a defence may
    // stay at none.
    return kind == ChoiceKind::attack && skill == SkillTable::none ? SkillTable::ATTACK_SKILL_INDEX : skill;
}

int getSuccessRate(const Duel& duel, int skill)
{
    const auto& attacker = duel.chooser(ChoiceKind::attack);
    const Sides sides { attacker.nowObj, duel.getEnemyObj(attacker.teamIndex)->nowObj };
    if (!isDefense(duel.skills[skill]))
        return rateOfAttack(duel.skills, skill, sides);
    SkillImpact effect(attacker.skillObj, sides);
    effect.replaceWhenCandefend(attacker.skillIndex, duel.skills[skill]);
    // A defence succeeds when the attack fails: an attack rate of 30 gives 70. A rate of -20 would
    // give 120, which is cut to 100.
    return percent(std::int64_t(100) - effect.calcRate());
}

}
