#pragma once

namespace game {

constexpr auto ExpoundCommandName = "expound";

/** What the help pop-up's notice may bring as its `logicName`. */
namespace ETExpound {
constexpr auto Close = "close";
constexpr auto OpenExpound = "openExpound"; // with title, info and url
constexpr auto OpenMoreInfoLink = "openmoreinfolink"; // with openUrl
}

}
