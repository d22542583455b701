#pragma once

#include "game.h"
#include "runtime/data/Value.h"

/** Gives memory back while others still hold what uses it. */
namespace game::Releaser {

/**
 * Disposes textures and pictures, clears byte arrays, takes display objects apart, and empties lists and records, down
 * to so many levels: 1 empties a list and leaves its elements as they are. A record's field of the name "0" is taken
 * out, but not released. Objects of the client's own classes stay as they are: they have a `Release`. The pictures
 * of a clip stay, too, for the other clips of the same art.
 */
void ReleaseData(const Value& data, int depth = 9999);

}
