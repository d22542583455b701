#pragma once

namespace game {

/** The module's notice, and its orders. An order is the notice's `type`, or the first parameter of a message box. */
namespace FightEventType {
constexpr auto FightOrder = "FightOrder";
constexpr auto Order_start = "start"; // the attack in `switchFight` is ready
constexpr auto Order_startFightMovie = "startfightmovie"; // { data, msgArr }
constexpr auto Order_finishFightMovie = "finishfightmovie"; // back to the map
constexpr auto Order_keepOnFight = "keeponfight";
constexpr auto Order_close = "close";
constexpr auto Order_sendData = "sendData"; // { data, callBackFun, isLast }
constexpr auto Order_sendData_retry = "Order_sendData_retry";
constexpr auto Order_getFightData = "getFightData"; // the server has prepared a fight
constexpr auto Order_getGift = "getGift"; // { buyArr, callBackFun, all }
constexpr auto Order_getGiftOK = "getGiftOK";
constexpr auto Order_gainIngots = "gainIngots";

// Separate notices, not orders.
constexpr auto Order_closeGift = "closeGift"; // the reward cards are to be closed
constexpr auto Order_msgOk = "msgOk"; // the server has given the reward
}

namespace FightProxyName {
constexpr auto Fight = "fight";
}

/** The key of the progress bar that runs from the fight's request to its first round. */
constexpr auto fightLoadingKey = "startFight";

/** How many of the reward cards the player takes. */
namespace GiftChoice {
constexpr int one = 0, all = 2;
}

}
