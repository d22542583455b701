#pragma once

#include "Duel.h"
#include "runtime/core/Random.h"

/**
 * Fights a whole duel in one call, without a display. Both functions change the war object and return the final report,
 * in which a tick counts as a frame. They return absent if the duel does not end.
 */
namespace game::HeadlessDuel {

/** The computer chooses for both sides. */
Value fight(const Value& warObj, const Value& pubinfo, const Value& fightParObj, Random& random);
/**
 * Takes the choices from a final report: its "listOBJ", "pcSkillArr", "selectSkillObj" and "rndIndex".
 * Also returns absent if the report holds a choice that was not allowed.
 */
Value replay(const Value& warObj, const Value& pubinfo, const Value& fightParObj, const Value& report);

}
