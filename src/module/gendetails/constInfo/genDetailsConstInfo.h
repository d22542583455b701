#pragma once

#include "toolkit/LayoutRow.h"

/** The layouts of the detail screen. Each table has one row, which holds all others. */
namespace game::genDetailsConstInfo {

LayoutRow equipmentTabConfig();
LayoutRow skillTabConfig();
LayoutRow gendetailTabConfig();
LayoutRow skillmanagerConfig();
LayoutRow mainUIConfig();

constexpr Point genheadPostion { 12, 15 };
constexpr Point talentHelpPos { -288, 503 }; // while its area is open
constexpr Point fujiangHelpPos { 605, 317 }; // likewise
constexpr int followerRows = 5;
constexpr double fujiangPosY = 42, fujiangPosJG = 40; // the first of those rows, and the step to the next
constexpr double removeWifeX = 98, removeSmallWifeX = 260;
constexpr auto hasNoDBString = "???";

}
