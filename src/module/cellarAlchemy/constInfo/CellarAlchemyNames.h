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
// Names of the screen's buttons, and of the orders that they post.
constexpr auto close = "close";
constexpr auto help = "help";
constexpr auto multiSpeedUp = "multiSpeedUp"; // also the notice posted after the reply
constexpr auto multiMakeUp = "multiMakeUp";

// Notices that a row's buttons post.
constexpr auto clickButton = "clickButton";
constexpr auto clickUpdate = "clickUpdate";
constexpr auto selectYear = "selectYear";
constexpr auto selectVariety = "selectVariety";

// Orders for one city.
constexpr auto makeCellarAlchemy = "makeCellarAlchemy";
constexpr auto update = "update";
constexpr auto speedup = "speedup";
constexpr auto buildCellarAlchemy = "buildCellarAlchemy";
constexpr auto buyOthers = "buyOthers"; // rents the buildings of a foreign city

// Notices after a reply, before its updates are merged.
constexpr auto makeStart = "makeStart";
constexpr auto buildStart = "buildStart";
}

/** The screen's tab indices, which also identify the two kinds of building. */
namespace ProductionTab {
constexpr int cellar = 0, furnace = 1;
}

}
