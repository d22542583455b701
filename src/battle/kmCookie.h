#pragma once

#include "game.h"
#include "runtime/data/Value.h"

#include <string>

/** What the duels keep in the current player's part of the local store. */
namespace game {

/** Null for what is missing, empty, 0 or false. */
Value readKmCookie(const std::string& key);
/** Stores at once; nothing happens before a login. */
void writeKmCookie(const std::string& key, const Value& value);

}
