#pragma once

#include "Duel.h"
#include "runtime/core/Random.h"

/**
 * Whole duels without a display, in one call. They change the war object and give the final report, in which a tick
 * counts as a frame; absent for a duel that finds no end.
 */
namespace game::HeadlessDuel {

/** The program chooses for both sides. */
Value fight(const Value& warObj, const Value& pubinfo, const Value& fightParObj, Random& random);
/**
 * Takes the choices from a final report, of which "listOBJ", "pcSkillArr", "selectSkillObj" and the length of "RndList"
 * count. Absent as well when it holds a choice that was not on offer.
 */
Value replay(const Value& warObj, const Value& pubinfo, const Value& fightParObj, const Value& report);

}
