#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

class FighterData;

/**
 * Makes a fighter's actions ready for the interpreter. They are a record by their names. An action has a "type", and
 * under "listByAngle" a list of zones for each way that it faces, such as "ready_0" and "ready_180". A zone is one
 * frame: its "actList" tells what it draws and does, and "next" where to go on. An action of the type "combine" has no
 * zones, and chains those of others.
 */
namespace ActionData {

inline constexpr const char* combined = "combine";

/** Once for a class: fills in what zones leave out, their shadows and their effect areas. Throws when they are unsound.
 */
void prepare(const Value& actions, const FighterData& data);
/** Once for each fighter, on its own copy: gives every entry that draws its "drawUnit". */
void link(const Value& actions, const FighterData& data);

/** The zones of an action for that angle; of a combined one, its play list. */
Value zonesOf(const Value& actions, const std::string& name, int angle);

}

}
