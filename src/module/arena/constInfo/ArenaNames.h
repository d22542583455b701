#pragma once

namespace game {

constexpr auto ArenaCommandName = "comandarena";

namespace ProxyArenaType {
constexpr auto arena = "proxyarena";
constexpr auto logic = "proxyarenaLogic";
}

/** The arena's orders. A control's name is the order that it posts. */
namespace ETArena {
constexpr auto close = "close";
constexpr auto checkList = "checkList";
constexpr auto checkListOK = "checkListOK"; // { data }
constexpr auto checkHelp = "checkHelp";
constexpr auto checkuser = "checkuser"; // { checkUser }
constexpr auto fightuser = "fightuser"; // { jjcNum, fightUID, fightRank }
constexpr auto getreward = "getreward";
constexpr auto removefail = "removefail"; // { failtime }
constexpr auto checkMygenDetail = "checkMygenDetail"; // { mygens, mygensorignal, nowselect }
constexpr auto removeMygen = "removeMygen"; // { mygens, mygensorignal, nowselect }
constexpr auto addMyGens = "addMyGens"; // { mygens, mygensorignal }
constexpr auto attentionuser = "attentionuser"; // { checkUser }
constexpr auto despise = "despise"; // { targetUID }

// Notices for the screen.
constexpr auto loadeMyrankOK = "loadeMyrankOK"; // the opponents
constexpr auto openJJC = "openJJC"; // the player's team
constexpr auto setmyGensOK = "setmyGensOK"; // { jjcGens, refresh }

// Names of the screen's countdowns.
constexpr auto rewardTimeup = "rewardTimeup";
constexpr auto failTimeup = "failTimeup";
}

namespace ArenaConstInfo {
constexpr int MAXRANKUSER = 5; // opponents shown at once
constexpr int teamSize = 5;
constexpr int failtimeCountdown = 600; // seconds of cooldown after a defeat
constexpr int herolistMaxnum = 30; // rows of the rank list
}

}
