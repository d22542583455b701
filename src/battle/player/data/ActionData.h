#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

class FighterData;

/**
 * Prepares a fighter's actions for `controlMode`. They come as a record by name. An action has a "type", and under
 * "listByAngle" a list of zones for each direction, such as "ready_0" and "ready_180". A zone is one frame: its
 * "actList" says what it draws and does, and "next" which zone follows. An action of the type "combine" has no zones of
 * its own and chains those of other actions.
 */
namespace ActionData {

inline constexpr const char* combined = "combine";

/** Called once per data class: fills in the zones' defaults, shadows and effect areas. Throws on invalid data. */
void prepare(const Value& actions, const FighterData& data);
/** Called once per fighter, on its own copy: stores the picture of each drawing entry as its "drawUnit". */
void link(const Value& actions, const FighterData& data);

/** The zones of an action for that angle, or the play list of a combined action. */
Value zonesOf(const Value& actions, const std::string& name, int angle);

}

}
