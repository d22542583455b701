#pragma once

/** The module's notice, and the values of its `type`. */
namespace game::AdviseEventType {

constexpr auto AdviseOrder = "adviseorder";
constexpr auto ProxyAdvise = "proxyadvise"; // the proxy's name

constexpr auto advise = "advise"; // with gid
constexpr auto adviseClose = "adviseclose";
constexpr auto fristNick = "nick"; // with nameStr
constexpr auto imageChose = "imagechose"; // with headPic
constexpr auto randomNick = "randomnick"; // with sex

}
