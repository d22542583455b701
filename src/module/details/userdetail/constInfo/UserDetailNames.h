#pragma once

namespace game {

namespace UserDetailCommandName {
constexpr auto CmdUserDetail = "cmduserdetail"; // starts an action, or carries an answer to it
constexpr auto CmdUserDetailUIDsp = "cmduserdetailuidsp"; // closes the card
}

namespace UserDetailProxyName {
constexpr auto ProxyLogic = "proxylogic";
constexpr auto ProxyUserDetail = "proxyuserdetail";
}

namespace ETUserDetail {
// Actions. They are sent with the prefix `BaseCfg::perFixDictKey`.
constexpr auto Close = "close";
constexpr auto ChangeName = "changename"; // with data { targetName }
constexpr auto AccountSet = "accountset";
constexpr auto HandleVip = "handlevip"; // with data { isVip, vipLevel, endDay }
constexpr auto Honour = "honour";
constexpr auto Collectgen = "collectgen";
constexpr auto MoononceAssessment = "moononceassessment";
constexpr auto Helps_UserInfo = "helps_userinfo"; // with data { helpType, vipLevel }
constexpr auto removeDebuff = "removeDebuff"; // with curseTime, beGrudged and removeCost
constexpr auto Net_LoadUserStatusDescStart = "loaduserstatusdescstart"; // sent without the prefix

// Notices that are posted when a reply arrives.
constexpr auto Net_LoadUserStatusDescComp = "loaduserstatusdesccomp"; // with desc
constexpr auto Net_ChangeNameComp = "changenamecomp";
constexpr auto Net_HandleVip = "net_handlevip";

// Kinds of help.
constexpr auto Help_Renown = "help_renown";
constexpr auto Help_Vip = "help_vip";

constexpr auto copyuid = "copyuid"; // the button that copies the player's id
}

}
