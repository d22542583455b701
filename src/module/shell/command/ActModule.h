#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/**
 * Fills the switch of a module with values of the server's choice, each { key, value, type }, and opens the module.
 * Does nothing during a fight, and for a module that does not exist.
 */
void openModuleByAct(const std::string& module, const Value& values, bool typeNeeded);

}
