#pragma once

#include "game.h"

namespace game {

namespace ETCombineGens {
constexpr auto COMMANDNAME = "combinesGensCommand";
constexpr auto PROXYNAME = "combinesGensProxy";

// Orders.
constexpr auto CLOSE = "close";
constexpr auto OPEN_GENLIST = "openGenList"; // with filters of the list
constexpr auto REOPEN = "reOpen"; // the list's answer
constexpr auto COMBINE_GENS = "combineGens"; // gid0 to gid3

// Notices for the screen.
constexpr auto GEN_SELECTED = "genSelected"; // the list's answer
constexpr auto GEN_COMBINED = "genCombined"; // the reply, with `type` "ok" or "err"
}

}
