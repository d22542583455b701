#pragma once

namespace game {

/** The orders of the HUD: the `type` of its notice, or the first parameter of a message box's answer. */
namespace CmdMainUIMsgName {
constexpr auto MainUIMsgName = "mainuimsgcommand"; // the notice
constexpr auto ShowHelp_Foods = "showhelpfoods"; // with data: title, desc, clickPot
constexpr auto ShowHelp_GameMoney = "showhelpgamemoney"; // likewise
constexpr auto ShowHelp_UserMoney = "showhelpusermoney"; // likewise
constexpr auto VipButLianJie = "vipbut";
constexpr auto openChapterTwo = "openChapterTwo"; // with openChapter: 1 for the second chapter, 2 for the third
constexpr auto openChapterTwoOK = "openChapterTwoOK"; // the player's answer; the second parameter is the chapter
}

namespace MainUIMsgEventType {
constexpr auto GETTIP = "tip"; // an order, and the adviser's button
constexpr auto GETGIFT = "gift"; // an order
constexpr auto GETMISSION = "mission"; // the button of the new player's missions
constexpr auto GETWINE = "wine"; // the gift's button

/** A request has ended: { type, success }. The type is an order, or `openChapterThree`. */
constexpr auto LoadOk = "LoadOk";
constexpr auto openChapterThree = "openChapterThree";
}

/** The key of the saved setting that shows the adviser's button: 1 or 0, and on while it is missing. */
constexpr auto adviserButtonSetting = "mainuiyushan";

namespace MainUIMsgProxyName {
constexpr auto ProxyMainUi = "ProxyMainUi";
}

}
