#pragma once

#include "Duel.h"

/** Some skills make sense only at times, such as healing for the wounded. */
namespace game {

/** The skills whose terms hold for this member. The automatic choice has more terms than the player. */
SkillList removeCanNotDo(const Duel& duel, SkillList skills, const DuelMember& member, bool withAutoTerms = false);
/** The first skill that the automatic choice takes without thinking, or -1. */
int doDirectSkill(const Duel& duel, const SkillList& skills, const DuelMember& member);

}
