#pragma once

/** The SDK of the channel that the game is published on, as a native extension. */
namespace game::ChannelSdk {

constexpr auto className = "com.kiv.ChannelSdk";

// Its functions. "sessionID" returns a text, empty while nobody is logged in.
constexpr auto init = "init"; // debug, log level, the product's three ids, the server's name, two more switches
constexpr auto setOrientation = "setOrientation";
constexpr auto login = "login";
constexpr auto sessionID = "sessionID";
constexpr auto userCenter = "userCenter";
constexpr auto showFloatButton = "showFloatButton"; // x, y
constexpr auto hideFloatButton = "hideFloatButton";
// Opens its payment page: false, the amount, the game's server id, the player's id, two texts, the trade id.
constexpr auto pay = "pay";

// Its event: { type, code }.
constexpr auto callBack = "callBack";
constexpr auto type_InitSDK = "InitSDK";
constexpr auto type_Login = "Login";
constexpr auto type_Logout = "Logout";
constexpr int success = 0;
constexpr int failure = 1;
constexpr int loginClosed = 2; // the player has left the login, logged in or not

}
