#pragma once

#include "Duel.h"
#include "runtime/core/Random.h"

/** The pending choice of a duel: the skills on offer, the computer's pick, and the success rates. */
namespace game {

/**
 * The skills that the chooser can use now; tactics only if `byHand`. Also stores his full list, with sealed and used-up
 * skills, in his record under `fullListKey`.
 */
SkillList offeredSkills(const Duel& duel, ChoiceKind kind, bool byHand);
/** "InitAttackSkill", or "InitDefenseSkill" followed by the attack's number. */
std::string fullListKey(const Duel& duel, ChoiceKind kind);

/** The computer's choice; -1 if there is nothing to choose. */
int autoChoseSkill(const Duel& duel, ChoiceKind kind, Random& random);

/** In percent: for an attack the average over the opponent's defences, for a defence against the current attack. */
int getSuccessRate(const Duel& duel, int skill);

}
