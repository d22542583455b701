#pragma once

#include "codes.h"

#include "game.h"
#include "runtime/data/Value.h"

namespace game {

/** The roots of a lord's data. */
namespace Root {
constexpr auto record = "0"; // purse, VIP level, chapter, guild
constexpr auto cities = "1";
constexpr auto generals = "2";
constexpr auto props = "3";
constexpr auto profile = "4"; // what other lords may see
constexpr auto relations = "5";
}

/** The records below the roots, by key. */
namespace Collection {
constexpr auto cities = "1.citys";
constexpr auto generals = "2.gens";
constexpr auto props = "3.props";
}

// Keys of records and of rows in the tables. Each takes a number, its digits, or the key itself.
std::string generalKey(const Value& number); // "g7"
std::string cityKey(const Value& number); // "city7"
std::string propKey(const Value& number); // "prop7": a kind of prop
std::string stackKey(const Value& number); // "p7": a stack in the bag
/** The number that ends a key; -1 stays -1. */
int numberOfKey(const Value& key);

/** A flag of the server, which may write it as a number, a text or a Boolean. */
inline bool isSet(const Value& flag) { return flag && flag != 0; }
/** The player has intelligence on the city. */
inline bool isSpiedOn(const Value& city) { return isSet(city["spy"]); }

/** Family name and given name, from his row in the table of generals. */
std::string generalName(const Value& row);
/** Names that players have chosen travel in Base64. */
std::string decodedName(const Value& coded);
std::string codedName(std::string_view name);
/** A decoded name, safe to stand in markup. */
std::string nameInMarkup(const Value& coded);

/** The name of an element, 0 to 4; empty for any other. */
std::string elementName(const Value& element);

/** A text of the language table, with every occurrence of each placeholder replaced. */
std::string filledText(std::string_view key, const std::vector<Field>& placeholders);

/** A cost below zero is paid in ingots, any other in copper. */
namespace Cost {
/** The field of the lord's record that pays it, which is also the key of its unit's text. */
inline const char* purse(double cost) { return cost < 0 ? "userMoney" : "gameMoney"; }
/** The amount without its sign. */
std::string amount(const Value& cost);
/** The name of its currency. */
std::string unit(const Value& cost);
/** The amount with its unit. */
std::string text(double cost);
}

/** The server's time, since 1970. */
double serverMilliseconds();
inline double serverSeconds() { return serverMilliseconds() / 1000; }
/** From now by the server's clock to a date as the server writes it; below 0 when that is past. */
double secondsUntil(const Value& date);

/** The blessing of a god such as "god5" is in force. `blessings` is `myGodData` of the lord's record. */
bool isBlessed(const std::string& god, const Value& blessings);

const std::string& ownUid();
/** The map shows the player's world, not that of another lord. */
bool isOwnWorld();

}
