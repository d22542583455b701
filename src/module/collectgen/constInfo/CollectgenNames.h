/*
 * Names the codex's notice, the order types in its body and its proxy.
 */
#pragma once

#include "game.h"

namespace game {

namespace CollectgenEventType {
constexpr auto CollectgenOrder = "CollectgenOrder"; // { type, gid }
constexpr auto Close = "close";
constexpr auto Collect = "collect";
}

namespace CollectgenProxyName {
constexpr auto Collectgen = "Collectgen";
}

}
