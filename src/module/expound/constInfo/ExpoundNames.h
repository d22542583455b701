#pragma once

namespace game {

constexpr auto ExpoundCommandName = "expound";

/** The values of `logicName` in the help pop-up's notice. */
namespace ETExpound {
constexpr auto Close = "close";
constexpr auto OpenExpound = "openExpound"; // with title, info and url
constexpr auto OpenMoreInfoLink = "openmoreinfolink"; // with openUrl
}

}
