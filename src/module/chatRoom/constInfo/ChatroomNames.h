#pragma once

namespace game {

namespace ChatroomCommandName {
constexpr auto chatroom = "chatroom";
}

namespace ChatroomProxyType {
constexpr auto chatroom = "proxychatroom";
}

namespace ETChatroom {
// What the module's notice may bring as its type.
constexpr auto close = "close";
constexpr auto checkHisSky = "checkHisSky"; // does nothing
constexpr auto guanzhu = "guanzhu"; // follow the player uid
constexpr auto removeAtten = "yichugz"; // stop following him
constexpr auto removeCallback = "removeCallback"; // the answer to a question about the block list
constexpr auto msgreceive = "msgreceive"; // with event, a HeardEvent
constexpr auto sendEmail = "sendEmail"; // with uid, msg and title
constexpr auto sendEmailSure = "sendEmailSure"; // the answer to a question of the mail form
constexpr auto getPayInfo = "getPayInfo";
constexpr auto continueslyLoad = "continueslyLoad"; // ask for the greeting of the day index

// Further notices of the module.
constexpr auto getPayInfoOK = "getPayInfoOK"; // the server's reply; nothing when there is none
constexpr auto changetoperson = "changetoperson"; // talk in private with { uid, name }
constexpr auto getUserHeadIDOK = "getUserHeadIDOK"; // a list of players

// The names of buttons and tabs.
constexpr auto talkPerson = "talkPerson";
constexpr auto pingbi = "pingbi";
constexpr auto sendMialOperate = "sendMialOperate";
constexpr auto attentionList = "attentionList";
constexpr auto blackList = "blackList";
}

}
