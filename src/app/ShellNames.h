#pragma once

#include "ModuleName.h"

namespace game {

/** The notices of the module "shell". */
namespace ShellEventType {
constexpr auto Start = "Start"; // a start-up step, or a message box's answer whose first parameter is one
constexpr auto StartModule = "StartModule"; // the module whose screen is to open
constexpr auto GetUserData = "GetUserData"; // an AskDataItem
constexpr auto ActOrder = "ActOrder"; // a list of acts
constexpr auto UpData = "UpData"; // a list of updates
constexpr auto DataChange = "DataChange"; // a NoticeData, after the player's data has changed
constexpr auto DeleteData = "DeleteData"; // a NoticeData, after a part of the player's data is gone
// The player's data may have changed without the client's knowledge. The body is the type of the request.
constexpr auto LostReply = "LostReply";
constexpr auto LossTold = "LossTold"; // follows it when the player is told, by a message or by the screen
constexpr auto Answered = "Answered"; // the game server has sent a reply that can be read
// The player's data was fetched anew. What a screen has fetched for itself may be out of date too, if the body, a list
// of the types of the lost replies, names an order of that screen.
constexpr auto DataRenewed = "DataRenewed";
constexpr auto ErrorOrder = "errorOrder"; // log in again
constexpr auto WordChange = "wordChange"; // the lord whose world is to be shown; absent for the player's own
constexpr auto HtmlAct = "HtmlAct"; // a link in a message: { type, text }
constexpr auto ActMsgOrder = "ActMsgOrder"; // a message box's answer
constexpr auto ActMsgOrderEx = "ActMsgOrderEx"; // a message box's answer
constexpr auto ShellAct = "ShellAct"; // { type }
// The offset between the server's clock and the device's has changed, in milliseconds.
constexpr auto Timestamp_Change = "Timestamp_Change";
constexpr auto msgnumchange = "msgnumchange"; // the counts of messages and of finished work
constexpr auto activitiesChange = "activitiesChange";
constexpr auto RelogGame = "reloggame"; // start-up begins again

constexpr auto NativeApplicationEvt = "NativeApplicationEvt"; // { type }: "exiting", "deactivate" or "activate"
// Posted once that is handled, with one of these types:.
constexpr auto NativeApplicationEvt_ORDER = "NativeApplicationEvt_ORDER";
constexpr auto NativeApplicationEvt_EXITING = "EXITING";
constexpr auto NativeApplicationEvt_DEACTIVATE = "DEACTIVATE";
constexpr auto NativeApplicationEvt_ACTIVATE = "ACTIVATE";
}

/** The proxies of the module "shell". */
namespace ShellProxyName {
constexpr auto GameState = "gamestate";
constexpr auto UserData = "userdata";
constexpr auto FixedData = "fixeddata";
constexpr auto Loop = "loop";
}

}
