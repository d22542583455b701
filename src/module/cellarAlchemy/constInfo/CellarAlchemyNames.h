#pragma once

namespace game {

namespace CellarAlchemyCommandName {
constexpr auto commandName = "CellarAlchemyCommandName";
}

namespace CellarAlchemyProxyName {
constexpr auto proxyName = "CellarAlchemyProxyName";
constexpr auto logicControl = "CellarAlchemyLogic";
}

namespace CellarAlchemyEventType {
// The screen's own buttons, and their orders.
constexpr auto close = "close";
constexpr auto help = "help";
constexpr auto multiSpeedUp = "multiSpeedUp"; // also the notice after its reply
constexpr auto multiMakeUp = "multiMakeUp";

// Notices of a row's buttons.
constexpr auto clickButton = "clickButton";
constexpr auto clickUpdate = "clickUpdate";
constexpr auto selectYear = "selectYear";
constexpr auto selectVariety = "selectVariety";

// Orders for one city.
constexpr auto makeCellarAlchemy = "makeCellarAlchemy";
constexpr auto update = "update";
constexpr auto speedup = "speedup";
constexpr auto buildCellarAlchemy = "buildCellarAlchemy";
constexpr auto buyOthers = "buyOthers"; // rent

// Notices after a reply, before its updates are merged.
constexpr auto makeStart = "makeStart";
constexpr auto buildStart = "buildStart";
}

/** The screen's tabs, which also name the two kinds of building. */
namespace ProductionTab {
constexpr int cellar = 0, furnace = 1;
}

}
