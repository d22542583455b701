#pragma once

/** The new player's notice, and what it may bring as its type. */
namespace game::AdviseEventType {

constexpr auto AdviseOrder = "adviseorder";
constexpr auto ProxyAdvise = "proxyadvise"; // the proxy's name

constexpr auto advise = "advise"; // with gid
constexpr auto adviseClose = "adviseclose";
constexpr auto fristNick = "nick"; // with nameStr
constexpr auto imageChose = "imagechose"; // with headPic
constexpr auto randomNick = "randomnick"; // with sex

}
