#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/**
 * Finds the player's generals who have a partner to combine with: one of the same surname, or of the same table row.
 */
struct GensFilter {
    static constexpr auto SAME_FISRTNAME = "same firstname";
    static constexpr auto SAME_CONID = "same conid";

    Value generals; // records by key
    Value table; // the table of generals

    /** The keys of these generals; [-1] if there are none, because an empty list would turn the filter off. */
    Value filter(int quality, const std::string& kind) const;
};

}
