#pragma once

namespace game {

namespace ETDrawLottery {
constexpr auto COMMANDNAME = "drawLotteryCommand";
constexpr auto PROXYNAME = "drawLotteryProxy";

// Orders for the command.
constexpr auto Close = "close";
constexpr auto Chou = "chou"; // draw once
constexpr auto Chou9 = "chou9"; // draw nine
constexpr auto DuiHuan = "duihuan"; // exchange points
constexpr auto GetRecordYesterday = "getRecordYesterday";

// Notices with the server's whole reply.
constexpr auto ReturnOK = "returnOK"; // after a draw or an exchange
constexpr auto GetRecordYesterdayOK = "getRecordYesterdayOK";
}

}
