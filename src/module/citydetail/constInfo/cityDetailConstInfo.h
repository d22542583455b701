#pragma once

#include "CityDetailNames.h"

#include <array>
#include <cstdint>

/** The tables that the city's screen and its command share. */
namespace game::cityDetailConstInfo {

constexpr std::uint32_t captionColor = 0xFFEA97;

// A post is a list in the city's record: the key of its officer, then that of its civilian. The posts are those for
// trade (shangye), farming (nongye) and population (renkou).
constexpr auto shangyeKEY = "arr0";
constexpr auto nongyeKEY = "arr1";
constexpr auto renkouKEY = "arr2";

struct Post {
    const char* key;
    const char* caption;
    const char* setAction;
    const char* removeAction;
    const char* purpose; // key of the text in the civilian's seat while there is no officer
};
constexpr std::array<Post, 3> posts { {
    { renkouKEY, "cityDetailrenkou", ETCityDetail::setPeopleGen, ETCityDetail::removePeopleGen, "cityDetail_weirenrk" },
    { shangyeKEY, "cityDetailshangye", ETCityDetail::shangyeSetting, ETCityDetail::removeShangye,
        "cityDetail_weirensy" },
    { nongyeKEY, "cityDetailnongye", ETCityDetail::nongyeSetting, ETCityDetail::removeNongye, "cityDetail_weirenny" },
} };

struct SpeedUpOption {
    int amount;
    const char* unit;
    int minutes; // also the price in ingots
};
constexpr std::array<SpeedUpOption, 6> speedUpConfig { {
    { 1, "time_minutes", 1 },
    { 10, "time_minutes", 10 },
    { 30, "time_minutes", 30 },
    { 1, "time_hour", 60 },
    { 2, "time_hour", 120 },
    { 3, "time_hour", 180 },
} };

}
