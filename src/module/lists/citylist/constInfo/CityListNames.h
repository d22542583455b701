#pragma once

#include "game.h"

namespace game {

namespace CityListEventType {
constexpr auto cityList = "cmdcitylist"; // { logicName, data }
}

/** Orders. They are sent as `logicName`, with the prefix that `logicNameOf` adds. */
namespace ETCityList {
constexpr auto CityOrder_detail = "orderdetail"; // cid, detailsGidArr, detailsGidIndex
constexpr auto CityOrder_CompleteUpgrade = "completeupgrade"; // cid
constexpr auto ReOpen = "reopen";
constexpr auto close = "close";
}

}
