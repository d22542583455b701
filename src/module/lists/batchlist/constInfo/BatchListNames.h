#pragma once

namespace game {

namespace BatchListCommandName {
constexpr auto BatchList = "cmdbatchlist";
}

namespace BatchListProxyName {
constexpr auto LogicProcessController = "LogicProcessController";
constexpr auto ProxyPayList = "ProxyPayList";
// Each of these is registered by the order that first needs it.
constexpr auto ProxyBatchPayTo = "ProxyBatchPayTo";
constexpr auto ProxyBatchRest = "ProxyBatchRest";
constexpr auto ProxyBatchPractices = "ProxyBatchPractices";
constexpr auto ProxyBatchSearchGen = "ProxyBatchSearchGen";
constexpr auto ProxyBatchMove = "ProxyBatchMove";
}

namespace ETBatchList {
// Orders for the command. They are sent as `logicName`, with the prefix that `logicNameOf` adds.
constexpr auto payOrderStart = "payorderstart"; // with `data` { payGensArr, openEventType }
constexpr auto payOrderSuspended = "payordersuspended";
constexpr auto payOrderContinue = "payordercontinue";
constexpr auto payNextOrder = "paynextorder";
constexpr auto close = "close";
constexpr auto SureClick = "sureclick";
// Notices for the screen.
constexpr auto startOnePay = "startonepay"; // the key of the general whose request was sent
constexpr auto completeOnePay = "completeonepay"; // { type }, one of BatchOutcome
}

namespace BatchOutcome {
constexpr auto answered = "IOOK"; // with callBackObj (the general's key), finishWork and msgArr
constexpr auto lost = "IOERROR";
constexpr auto notSent = "CANNOTDO";
}

/** The list's measures, in pixels. */
namespace CfgBatchList {
constexpr int titleY = 0;
constexpr int titleH = 90;
constexpr int rowH = 60;
constexpr int titleAndTableSpacing = 0;
constexpr int bottomMargin = 70;
constexpr int maxRowsOnePage = 32; // also the size limit of a batch
}

}
