#pragma once

namespace game {

namespace GroupCommandName {
constexpr auto GroupBusinessLogic = "GroupBusinessLogic"; // a request, whose `name` is its type; or { name: "return" }
}

namespace GroupProxyType {
constexpr auto group = "proxyGroup";
}

}
