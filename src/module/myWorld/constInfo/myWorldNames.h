/*
 * Names the pop-up's command and its one order type.
 */
#pragma once

#include "game.h"

namespace game {

namespace myWorldCommandName {
constexpr auto myWorld = "myWorld"; // { type }
}

namespace ETmyWorld {
constexpr auto close = "close";
}

}
