#pragma once

#include "game.h"
#include "runtime/data/Value.h"

#include <string>

/** Duel settings, kept in the current player's section of the local store. */
namespace game {

/** Returns null for a value that is missing, empty, 0 or false. */
Value readKmCookie(const std::string& key);
/** Saves at once. Does nothing before a login. */
void writeKmCookie(const std::string& key, const Value& value);

}
