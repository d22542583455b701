#pragma once

#include "Duel.h"

/** Conditions ("terms") under which a skill makes sense, such as healing only when wounded. */
namespace game {

/** Keeps the skills whose conditions hold for this member. The computer's choice has additional conditions. */
SkillList removeCanNotDo(const Duel& duel, SkillList skills, const DuelMember& member, bool withAutoTerms = false);
/** The first skill that the computer always takes in this situation, or -1. */
int doDirectSkill(const Duel& duel, const SkillList& skills, const DuelMember& member);

}
