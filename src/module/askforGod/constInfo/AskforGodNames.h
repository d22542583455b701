#pragma once

#include "game.h"

namespace game {

namespace AskforGodEventType {
constexpr auto askForGodCommand = "askforgodCmd"; // { start, type, tip }
constexpr auto close = "close";
constexpr auto askforgod = "askforgod";
constexpr auto askforgodOK = "askforgodOK"; // a notice with the key of the god whose blessing was granted
constexpr auto askforgodHelp = "askforgodHelp";
}

namespace AskforGodProxyName {
constexpr auto askforGod = "askforGod";
}

}
