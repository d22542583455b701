#pragma once

namespace game {

/** The module's notice, the orders in its `type`, and the notices with their results. */
namespace MissionCommandName {
constexpr auto mainMission = "mainmission";
constexpr auto missionClose = "missionClose";
constexpr auto executionMission = "executionMission"; // { tasknum }
constexpr auto saodang = "saodang"; // one sweep: { tasknum }

constexpr auto executionMissionOK = "executionMissionOK";
constexpr auto saodangOK = "saodangOK";
// After a refusal, or after a lost reply with { isLost }:
constexpr auto executionMissionError = "executionMissionError";
constexpr auto saodangError = "saodangError";
}

namespace MissionProxyName {
constexpr auto proxyMission = "proxymission";
}

}
