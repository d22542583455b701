#pragma once

#include "Duel.h"

namespace game {

/** From 0 to 4; no value for a member without an element. */
std::optional<int> elementOf(const DuelMember& member);

/**
 * Weakens a fighter if the opponent's element overcomes his, and strengthens him if a team-mate's element generates
 * his. Each effect is applied only once.
 */
std::vector<ElementEffect> applyElementEffects(const Duel& duel, const DuelMember& fighter);

}
