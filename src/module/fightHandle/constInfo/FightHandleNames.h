#pragma once

namespace game {

/** Without a body, this notice starts the attack wizard with the values in `switchFightHandle`. */
constexpr auto FightHandleCommandName = "cmdfighthandle";

/** Names of the wizard's steps. An answer carries the name of its step. */
namespace ETFightHandle {
constexpr auto SetDepartureCityID = "setdeparturecityid";
constexpr auto SetTargetCityID = "settargetcityid";
constexpr auto SetDispatchGens = "setdispatchgens";
constexpr auto CompleteCheckFightCondition = "completecheckfightcondition";
constexpr auto PlayMovingAction = "playmovingaction";
}

namespace FightHandleProxyName {
constexpr auto proxyFightHandle = "proxyfighthandle";
}

}
