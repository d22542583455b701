#pragma once

#include "ShownGeneral.h"

/** The detail screen's texts about a general and about props, as markup. */
namespace game::detailTexts {

/** The value of the text row with this key; empty for an unknown key. For a player's name as master, see `lordsUid`. */
std::string getGenDetailInfoByType(const std::string& key, const ShownGeneral& general, int followerPage = 0);
/** The uid of the player who is shown as the general's master; empty if his master is no player. */
std::string lordsUid(const ShownGeneral& general);
/** How attack, defence and speed add up, a line for each. */
std::string attributeDetails(const ShownGeneral& general);
/** Hours and minutes, or seconds if less than a minute is left. */
std::string timeLeft(double seconds);

// These two take a row of the table of props.
/** The prop's name, requirements, bonuses and short description. */
std::string propDetail(const Value& prop);
/** The prop's bonuses and long description. */
std::string GetWeapDescribe(const Value& prop);
/** "jiu" for wine, "dan" for a pill, else empty. */
std::string GetClickPropType(int prop, const Value& pubinfo);
/** The text that the general has reached today's limit of wine or pills; empty if he has not. */
std::string GetIsJiuDanEnough(const std::string& kind, const Value& general, const Value& pubinfo, int vipLevel);

}
