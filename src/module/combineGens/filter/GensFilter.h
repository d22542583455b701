#pragma once

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** Finds the player's generals who have somebody to be combined with. */
struct GensFilter {
    static constexpr auto SAME_FISRTNAME = "same firstname";
    static constexpr auto SAME_CONID = "same conid";

    Value generals; // by their keys
    Value table; // of their configurations

    /** Their keys; [-1] for nobody, since an empty list would filter nothing. */
    Value filter(int quality, const std::string& kind) const;
};

}
