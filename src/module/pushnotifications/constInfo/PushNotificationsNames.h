#pragma once

namespace game {

/** The notice that asks for push notifications: { logicName, pushType }. */
namespace PushNotificationsCommandName {
constexpr auto CmdPushNoti = "cmdpushnotifications";
}

/** The values of `logicName`. */
namespace ETNotifi {
constexpr auto registerNotifiSever = "registernotifisever";
constexpr auto updateToken = "updatetoken"; // the token that identifies the device
constexpr auto pushNotify = "pushnotify"; // the only one with a push type
constexpr auto resetBadge = "resetbadge"; // the number on the game's icon
constexpr auto cancelLocalNotification = "cancellocalnotification";
}

namespace NotifyPushType {
constexpr int pushType_Start = 1; // the game starts or returns to the foreground
constexpr int pushType_DeActivate = 2; // it goes to the background
}

}
