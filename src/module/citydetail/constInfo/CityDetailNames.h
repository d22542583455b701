#pragma once

namespace game {

namespace CityDetailCommandName {
constexpr auto cityDetail = "citydetail";
}

/** Actions of the city's screen, which others start as well. */
namespace ETCityDetail {
constexpr auto diebao = "diebao"; // sends a spy
constexpr auto repairs = "repairs";
constexpr auto updateCity = "updatecity";
constexpr auto active = "active";
}

}
