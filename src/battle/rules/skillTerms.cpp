/*
 * Judges by small predicates on a fighter and his opponent whether a skill is worth using. Three
 * tables tie skill numbers to predicates, and caseTerm() looks a skill up in one of them. Its
 * result keeps a failed condition apart from a missing one, and both public functions depend on
 * that: one drops skills whose condition fails, the other takes a skill whose condition holds.
 */
#include "skillTerms.h"

#include <span>

namespace game {

namespace {

// Holds references to the duel's data, so it must not outlive the call that builds it. Without an
// opponent `enemy` stays a default Value, which hpLessThanEnemy() checks for.
struct Situation {
    Situation(const Duel& duel, const DuelMember& member)
        : war(duel.war)
        , member(member)
    {
        if (const auto* found = duel.getEnemyObj(member.teamIndex))
            enemy = found->nowObj;
    }

    double own(const char* key) const { return member.nowObj[key].toNumber(); }
    double enemys(const char* key) const { return enemy[key].toNumber(); }
    // Both sides are cut to whole numbers first. With a maxLife of 1005 and a share of 0.3 the
    // limit is 301, so a life of 300 is below it and 301 is not.
    bool hasLifeBelow(double share) const { return std::trunc(own("life")) < std::trunc(own("maxLife") * share); }

    const WarObject& war;
    const DuelMember& member;
    Value enemy;
};

bool hpNotFull(const Situation& now) { return now.own("maxLife") > now.own("life"); }
bool hpLessThan30Percent(const Situation& now) { return now.hasLifeBelow(0.3); }
bool hpLessThan60Percent(const Situation& now) { return now.hasLifeBelow(0.6); }
bool hpLessThanEnemy(const Situation& now) { return now.enemy && now.own("life") < now.enemys("life"); }
bool uniqueTerm(const Situation& now) { return now.enemys("life") >= now.enemys("maxLife") * 0.5; }
/** "BiSha" (必杀) is the killing blow. */
bool BiShaDirectTerm(const Situation& now) { return now.enemys("life") > now.enemys("maxLife") * 0.5; }
bool hasNotBeenLocked(const Situation& now)
{
    return now.enemys("stopTimes") <= 0 && now.enemys("stopSuperTimes") <= 0;
}

bool friendNextFighterNotThis(const Situation& now)
{
    return now.war.getNewFightMem(now.member.teamIndex, false, false) != now.member.memIndex;
}

struct Term {
    int skill;
    bool (*holds)(const Situation&);
};

// For every choice; for the computer's choice only; and for skills that the computer takes whenever they hold.
constexpr Term skillTermNormal[]
    = { { 6, hpNotFull }, { 19, hpNotFull }, { 20, hpNotFull }, { 21, hpNotFull }, { 36, friendNextFighterNotThis } };
// These come on top of the normal conditions. At a life of 500 out of 1000 the computer loses
// skill 6, which needs less than 300, but keeps skill 21, which needs less than 600.
constexpr Term skillTermAuto[] = { { 6, hpLessThan30Percent }, { 21, hpLessThan60Percent }, { 31, uniqueTerm },
    { 32, hasNotBeenLocked }, { 33, hpLessThanEnemy }, { 34, hasNotBeenLocked } };
// Skill 31 is also in the table above, with a limit that includes exactly half. An opponent at 500
// of 1000 leaves it on offer without forcing it; at 501 it is taken ahead of the random draw.
constexpr Term skillTermDirect[] = { { 31, BiShaDirectTerm } };

/** No value if the table has no condition for the skill. */
std::optional<bool> caseTerm(std::span<const Term> table, int skill, const Situation& now)
{
    const auto term = std::ranges::find(table, skill, &Term::skill);
    return term == table.end() ? std::optional<bool>() : term->holds(now);
}

}

SkillList removeCanNotDo(const Duel& duel, SkillList skills, const DuelMember& member, bool withAutoTerms)
{
    const Situation now(duel, member);
    // An optional without a value equals neither true nor false, so a skill that has no condition
    // is kept.
    std::erase_if(skills, [&](int skill) {
        return caseTerm(skillTermNormal, skill, now) == false
            || (withAutoTerms && caseTerm(skillTermAuto, skill, now) == false);
    });
    return skills;
}

int doDirectSkill(const Duel& duel, const SkillList& skills, const DuelMember& member)
{
    const Situation now(duel, member);
    for (const int skill : skills)
        if (caseTerm(skillTermDirect, skill, now) == true)
            return skill;
    return SkillTable::none;
}

}
