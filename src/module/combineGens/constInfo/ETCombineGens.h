#pragma once

#include "game.h"

namespace game {

namespace ETCombineGens {
constexpr auto COMMANDNAME = "combinesGensCommand";
constexpr auto PROXYNAME = "combinesGensProxy";

// Orders for the command.
constexpr auto CLOSE = "close";
constexpr auto OPEN_GENLIST = "openGenList"; // with the list's filters
constexpr auto REOPEN = "reOpen"; // the pick from the list
constexpr auto COMBINE_GENS = "combineGens"; // with gid0 to gid3

// Notices for the screen.
constexpr auto GEN_SELECTED = "genSelected"; // the pick from the list
constexpr auto GEN_COMBINED = "genCombined"; // the reply, with `type` "ok" or "err"
}

}
