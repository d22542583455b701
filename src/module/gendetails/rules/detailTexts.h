#pragma once

#include "ShownGeneral.h"

/** What the detail screen writes about a general and about props, with markup. */
namespace game::detailTexts {

/** The value of the text row with this key; empty for a row without one. The lord's name needs `lordsUid`. */
std::string getGenDetailInfoByType(const std::string& key, const ShownGeneral& general, int followerPage = 0);
/** The player whose name stands in the lord's row; empty when that row names none. */
std::string lordsUid(const ShownGeneral& general);
/** How attack, defence and speed add up, a line for each. */
std::string attributeDetails(const ShownGeneral& general);
/** Hours and minutes, or else the seconds. */
std::string timeLeft(double seconds);

// By a prop's row.
/** Its name, its limits, what it adds and its short description. */
std::string propDetail(const Value& prop);
/** What it adds and its long description. */
std::string GetWeapDescribe(const Value& prop);
/** "jiu" for wine, "dan" for a pill, else empty. */
std::string GetClickPropType(int prop, const Value& pubinfo);
/** The notice that he can take no more of that kind today; empty when he can. */
std::string GetIsJiuDanEnough(const std::string& kind, const Value& general, const Value& pubinfo, int vipLevel);

}
