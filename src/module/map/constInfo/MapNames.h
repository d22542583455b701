#pragma once

#include <string>

namespace game {

/** The number in a city's key, "city7". */
inline std::string cityNumber(const std::string& key) { return key.size() > 4 ? key.substr(4) : ""; }

/** The notices of the map's module. */
namespace MapEventType {
constexpr auto MapOrder = "MapOrder";
constexpr auto sCityDetail = "scitydetail"; // a button of a city's pop-up
// With cityID and modify; posted before the data changes.
constexpr auto ModifyFoodOrGameMoney = "modifyfoodorgamemoney";
}

namespace MapProxyName {
constexpr auto Map = "map";
}

/** The orders of the map and of a city's pop-up. */
namespace ETSCityDetail {
constexpr auto getTax = "shuishou"; // with cid, data, auto and taxCityArr
constexpr auto back = "back"; // with sltCity, which is empty when the player has picked none

constexpr auto ShowAllGens = "showallgens";
constexpr auto ShowCityDetail = "showcitydetail";
constexpr auto fight = "fight";
constexpr auto fightOthers = "fightothers";
constexpr auto plunder = "plunder";
}

}
