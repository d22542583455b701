#pragma once

namespace game {

namespace GroupCommandName {
constexpr auto GroupBusinessLogic = "GroupBusinessLogic"; // a request, whose `name` is its type; or { name: "return" }
}

namespace GroupProxyType {
constexpr auto group = "proxyGroup";
}

/** A member's `post`. */
namespace GuildPost {
constexpr int member = 0;
constexpr int deputy = 1;
constexpr int leader = 2;
}

}
