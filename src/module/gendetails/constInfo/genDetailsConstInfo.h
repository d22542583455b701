#pragma once

#include "toolkit/LayoutRow.h"

/** The layouts of the detail screen. Each is one row that contains all others. */
namespace game::genDetailsConstInfo {

LayoutRow equipmentTabConfig();
LayoutRow skillTabConfig();
LayoutRow gendetailTabConfig();
LayoutRow skillmanagerConfig();
LayoutRow mainUIConfig();

constexpr Point genheadPostion { 12, 15 };
constexpr Point talentHelpPos { -288, 503 }; // when the talent area is unlocked
constexpr Point fujiangHelpPos { 605, 317 }; // when the followers' area is unlocked
constexpr int followerRows = 5;
constexpr double fujiangPosY = 42, fujiangPosJG = 40; // top of the first follower row; row spacing
constexpr double removeWifeX = 98, removeSmallWifeX = 260;
constexpr auto hasNoDBString = "???";

}
