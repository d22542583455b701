#pragma once

#include "game.h"

namespace game {

namespace HonourCommandName {
constexpr auto HonourOrder = "HonourOrder"; // { type, usetype, honorNum }
constexpr auto DataBack = "DataBack"; // the whole reply with the list
constexpr auto DetailInfo = "DetailInfo"; // the whole reply with the lord's status
}

namespace HonourProxyName {
constexpr auto ProxyHonour = "proxyhonour";
}

namespace ETHonour {
constexpr auto HonourClose = "close";
constexpr auto HonourNetDemo = "netdemo"; // sends a request
}

/** The `usetype` of a request for honours. */
namespace HonourUse {
constexpr int list = 0, claim = 1, status = 2;
}

}
