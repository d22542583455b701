#pragma once

#include "game.h"

namespace game {

namespace NecromancyEventType {
constexpr auto commandName = "necromancyCommand"; // { type, start, ... }, or a message box's answer

// Orders.
constexpr auto close = "close";
constexpr auto getuserBackData = "getuserBackData"; // uid
constexpr auto randSomeUser = "randSomeUser"; // num, cost, nowShow
constexpr auto buyGens = "buyGens"; // gid, uid, cost, vipLevel, maxVipLv, zhekou (the VIP price ratio)
constexpr auto buyGensFree = "buyGensFree"; // as buyGens, plus free, maxFreeTimes, remainFreeTimes
constexpr auto killGens = "killGens"; // gid, cost
constexpr auto lockGen = "lockGen"; // gid, lockConfig
constexpr auto attention = "attention"; // attUID

// Notices for the screen.
constexpr auto getuserBackDataOK = "getuserBackDataOK"; // released generals by their keys
constexpr auto randSomeUserOK = "randSomeUserOK"; // ids of players; none after a failed draw
constexpr auto getuserDataOk = "getuserDataOk"; // those players' records
constexpr auto buyGensOK = "buyGensOK"; // also after a lock
constexpr auto killGensOK = "killGensOK";
}

namespace NecromancyProxyName {
constexpr auto necromancy = "Necromancy";
}

namespace NecromancyUIConfig {
enum { SelectTab_Mine, SelectTab_Attention, SelectTab_Fans, SelectTab_Random };
enum { ShowType_user, ShowType_gens };
constexpr int TopTitleHeight = 70;
constexpr int ButtomFootHeight = 50;
}

}
