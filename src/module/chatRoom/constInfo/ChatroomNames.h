#pragma once

namespace game {

namespace ChatroomCommandName {
constexpr auto chatroom = "chatroom";
}

namespace ChatroomProxyType {
constexpr auto chatroom = "proxychatroom";
}

namespace ETChatroom {
// The orders in the `type` of the module's notice.
constexpr auto close = "close";
constexpr auto checkHisSky = "checkHisSky"; // does nothing
constexpr auto guanzhu = "guanzhu"; // follow the player `uid`
constexpr auto removeAtten = "yichugz"; // stop following the player `uid`
constexpr auto removeCallback = "removeCallback"; // the answer to a question about the block list
constexpr auto msgreceive = "msgreceive"; // { event }, a StreamEventBody
constexpr auto sendEmail = "sendEmail"; // { uid, msg, title }
constexpr auto sendEmailSure = "sendEmailSure"; // the answer to a question of the mail form
constexpr auto getPayInfo = "getPayInfo";
constexpr auto continueslyLoad = "continueslyLoad"; // request the login greeting number `index`

// Further notices of the module.
constexpr auto getPayInfoOK = "getPayInfoOK"; // the server's reply; absent after a failure
constexpr auto changetoperson = "changetoperson"; // start a private chat with { uid, name }
constexpr auto getUserHeadIDOK = "getUserHeadIDOK"; // a list of players

// The names of buttons and tabs.
constexpr auto talkPerson = "talkPerson";
constexpr auto pingbi = "pingbi"; // block
constexpr auto sendMialOperate = "sendMialOperate";
constexpr auto attentionList = "attentionList";
constexpr auto blackList = "blackList";
}

}
