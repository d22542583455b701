#pragma once

namespace game {

constexpr auto MsgLineCommandName = "MsgLineOrder";
constexpr auto MsgLineProxyName = "proxymsgline";

/** The values of `type` in the module's notice. */
namespace ETMsgLine {
constexpr auto Close = "close";
constexpr auto NetDemo = "netdemo";
constexpr auto ShowText = "showtext";
constexpr auto AppendText = "appendtext"; // with text, time in seconds, style, textFormat and width
constexpr auto Unlock = "unlock"; // ends a text that stays until it is unlocked
}

}
