#pragma once

namespace game {

/** The notices of the list of generals. */
namespace GenListEventType {
constexpr auto LogicProcessController = "logicprocesscontroller"; // the start of an order, and every answer within it
constexpr auto CloseController = "cmdgenlistclose"; // hides the list, or opens it again
}

namespace GenListProxyName {
constexpr auto GenOrder = "proxygenorder";
constexpr auto LogicProcessController = "proxylogicprocesscontroller";
constexpr auto GensTipLine = "genstipline";
}

}
