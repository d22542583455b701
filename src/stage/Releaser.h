#pragma once

#include "game.h"
#include "runtime/data/Value.h"

/** Frees memory at once, even if references to it remain. */
namespace game::Releaser {

/**
 * Disposes textures and pictures, clears byte arrays, dismantles display objects, and empties lists and records, down
 * to `depth` levels: 1 empties a list without releasing its elements. Not released are a record's field "0" (it is only
 * removed), objects of the client's own classes (call their `Release`), and a clip's pictures, which other clips share.
 */
void ReleaseData(const Value& data, int depth = 9999);

}
