#pragma once

#include "Duel.h"
#include "runtime/core/Random.h"

/** The choice that a duel waits for: what is offered, what the program takes, and what the chances are. */
namespace game {

/**
 * What the chooser can use now; tactics only by hand. All that he could use at all is noted in his record, under
 * "InitAttackSkill" or "InitDefenseSkill" and the attack's number.
 */
SkillList offeredSkills(const Duel& duel, ChoiceKind kind, bool byHand);
/** The key of that note. */
std::string fullListKey(const Duel& duel, ChoiceKind kind);

/** -1 when there is nothing to choose. */
int autoChoseSkill(const Duel& duel, ChoiceKind kind, Random& random);

/** From 0 to 100: of an attack against all answers that the opponent has, or of a defence against the attack. */
int getSuccessRate(const Duel& duel, int skill);

}
