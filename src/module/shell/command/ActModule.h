#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/**
 * Fills a module's switch with the server's values, each { key, value, type }, and opens the module. Does nothing
 * during a fight, or for a module that does not exist.
 */
void openModuleByAct(const std::string& module, const Value& values, bool typeNeeded);

}
