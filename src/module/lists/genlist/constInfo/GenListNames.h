#pragma once

namespace game {

/** The notices of the list of generals. */
namespace GenListEventType {
constexpr auto LogicProcessController = "logicprocesscontroller"; // starts an order, or carries an answer to it
constexpr auto CloseController = "cmdgenlistclose"; // hides the list, or opens it again
}

namespace GenListProxyName {
constexpr auto GenOrder = "proxygenorder";
constexpr auto LogicProcessController = "proxylogicprocesscontroller";
constexpr auto GensTipLine = "genstipline";
}

}
