#pragma once

#include "Duel.h"

namespace game {

/** From 0 to 4; none for a member without one. */
std::optional<int> elementOf(const DuelMember& member);

/** Weakens a fighter whose opponent overcomes his element, and strengthens one whom a team-mate feeds, once each. */
std::vector<ElementEffect> applyElementEffects(const Duel& duel, const DuelMember& fighter);

}
