/*
 * Names the proxy, the command and the orders by which the dialog and its command understand each
 * other.
 */
#pragma once

#include "game.h"

namespace game {

namespace ConstinfogensControl {
constexpr auto GENSCTRL_PROXY = "gensControl_proxy";
constexpr auto GENSCTRL_COMMAND = "gensControl_command"; // { type }

constexpr auto close = "close";
constexpr auto showList = "showList"; // with matchArr: the keys found
constexpr auto change = "change";
}

}
