#pragma once

#include "game.h"

namespace game {

namespace AssessCommandType {
constexpr auto CmdAssess = "cmdassess"; // { logicName, start, startUid }
}

namespace AssessProxyName {
constexpr auto ProxyLogicAssess = "proxylogicassess";
constexpr auto ProxyAssess = "proxyassess";
}

namespace ETAssess {
constexpr auto Close = "close";
constexpr auto LoadAssessStart = "loadassessstart";
constexpr auto StartAssess = "startassess";

// A notice: { assessTitle, assessMsg, doAct }, or nothing without a verdict.
constexpr auto LoadAssessEnd = "loadassessend";
}

}
