#pragma once

namespace game {

namespace HeroCollectCommandName {
constexpr auto HeroCollectBusinessLogic
    = "HeroCollectBusinessLogic"; // { name: "return" }, or { name: "up", gSerial, mode }
}

namespace HeroCollectProxyType {
constexpr auto heroCollect = "proxyHeroCollect";
}

}
