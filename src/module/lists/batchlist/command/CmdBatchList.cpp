/*
 * Runs a batch of orders one request at a time, or in a single request for resting. The screen's
 * start order fills the queue; payNextOrder takes from it, hands the key to the batch's proxy and
 * tells the screen, and the proxy orders the next turn after a reply or a refusal. Suspending only
 * stops the queue, so a request that was already sent still gets its reply handled.
 */
#include "CmdBatchList.h"

#include "app/View.h"
#include "module/lists/batchlist/constInfo/BatchListNames.h"
#include "module/lists/batchlist/proxy/ProxyPayList.h"
#include "module/lists/batchlist/stateswitch/switchBatchList.h"
#include "module/pub/proxy/ProxyLogicProcessController.h"

namespace game {

void CmdBatchList::execute(const NoticeEvent& notice)
{
    const auto logic = GetProxy<ProxyLogicProcessController>(moduleName, BatchListProxyName::LogicProcessController);
    if (!logic->receive(notice.body))
        return;
    const auto name = logic->curLogic->name;
    logic->releaseLogic(); // no order of this module has a second step
    dispatch<CmdBatchList>(name, notice.body,
        {
            { logicNameOf(ETBatchList::payOrderStart), &CmdBatchList::start },
            { logicNameOf(ETBatchList::payOrderSuspended), &CmdBatchList::suspend },
            { logicNameOf(ETBatchList::payOrderContinue), &CmdBatchList::resume },
            { logicNameOf(ETBatchList::payNextOrder), &CmdBatchList::payNextOrder },
            { logicNameOf(ETBatchList::close), &CmdBatchList::close },
            { logicNameOf(ETBatchList::SureClick), &CmdBatchList::close },
        });
}

Ref<ProxyPayList> CmdBatchList::queue() const
{
    return GetProxy<ProxyPayList>(moduleName, BatchListProxyName::ProxyPayList);
}

void CmdBatchList::start(const Value& body)
{
    isAllAtOnce = BatchStyle::isAllAtOnce(body["data"]["openEventType"].toText());
    // Replaces what an earlier batch left and reactivates the queue. The time of the last request
    // stays, so the new batch is paced from it too.
    queue()->registerPayList(body["data"]["payGensArr"]);
    payNextOrder();
}

void CmdBatchList::suspend() { queue()->suspendedPay(); }

void CmdBatchList::resume()
{
    queue()->continuePay();
    payNextOrder();
}

/** Within `OnePayTime` of the last request, it tries again after as long as has passed since that request. */
void CmdBatchList::payNextOrder()
{
    // Each wait doubles the time that has passed: 300 ms after a request it waits 300, at 600
    // another 600, and at 1200 it sends. The minimum of 1 ms keeps a call in the same instant from
    // waiting 0.
    auto& clock = app().clock;
    if (const auto last = queue()->startPayTime(); last && clock.now() - *last < ProxyPayList::OnePayTime)
        return clock.after(std::max(1.0, clock.now() - *last), handler(this, &CmdBatchList::payNextOrder));

    const auto proxy = switchBatchList::getInstance().batchNetProxy;
    if (!proxy)
        return;
    const auto taken = isAllAtOnce ? queue()->getAllNextPay() : queue()->extNextPay();
    isAllAtOnce ? proxy->startOneServerNew(taken) : proxy->startOneServer(taken.toText());
    SetNotice(moduleName, ETBatchList::startOnePay, taken);
}

void CmdBatchList::close()
{
    view.hideUi(moduleName);
    const auto& batch = switchBatchList::getInstance();
    SetNotice(batch.openerModuleName, batch.openerCommandName, record({ { "callBackObj", batch.openerParamsObj } }));
}

}
