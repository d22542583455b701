#pragma once

namespace game {

/** The module's notice, the orders that it brings as its type, and the notices that answer them. */
namespace MissionCommandName {
constexpr auto mainMission = "mainmission";
constexpr auto missionClose = "missionClose";
constexpr auto executionMission = "executionMission"; // with `tasknum`
constexpr auto saodang = "saodang"; // one sweep, with `tasknum`
constexpr auto killMissionData = "killMissionData"; // cancels the last request

constexpr auto executionMissionOK = "executionMissionOK";
constexpr auto executionMissionError = "executionMissionError";
constexpr auto saodangOK = "saodangOK";
constexpr auto saodangError = "saodangError";
constexpr auto msgBtns = "msgBtns"; // the answer to a mission's box
}

namespace MissionProxyName {
constexpr auto proxyMission = "proxymission";
}

}
