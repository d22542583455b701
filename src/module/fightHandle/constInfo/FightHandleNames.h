#pragma once

namespace game {

/** Without a body, this notice starts the attack wizard on what `switchFightHandle` holds. */
constexpr auto FightHandleCommandName = "cmdfighthandle";

/** The wizard's steps, by which their answers are told apart. */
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
