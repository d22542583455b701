/*
 * Carries out the orders that the lottery's screen and message box post. The order's name picks a
 * handler, which closes the screen or has the proxy send a request, so nothing here waits for an
 * answer.
 */
#include "CmdDrawLottery.h"

#include "app/View.h"
#include "module/drawLottery/constInfo/ETDrawLottery.h"
#include "module/drawLottery/proxy/ProxyDrawLottery.h"

namespace game {

void CmdDrawLottery::execute(const NoticeEvent& notice)
{
    const auto& body = notice.body;
    if (!body["type"])
        return;
    // A plain order is named by `type`. The answer of the exchange's message box brings the list {
    // "duihuan", item id } as `param`, whose first element names the order.
    dispatch<CmdDrawLottery>(body["param"] ? body["param"][0] : body["type"], body,
        {
            { ETDrawLottery::Close, &CmdDrawLottery::close },
            { ETDrawLottery::Chou, &CmdDrawLottery::drawOnce },
            { ETDrawLottery::Chou9, &CmdDrawLottery::drawNine },
            { ETDrawLottery::DuiHuan, &CmdDrawLottery::exchange },
            { ETDrawLottery::GetRecordYesterday, &CmdDrawLottery::askForRecord },
        });
}

Ref<ProxyDrawLottery> CmdDrawLottery::proxy() const
{
    return GetProxy<ProxyDrawLottery>(moduleName, ETDrawLottery::PROXYNAME);
}

void CmdDrawLottery::close() { view.hideUi(moduleName); }

void CmdDrawLottery::drawOnce() { proxy()->chou(ProxyDrawLottery::payload(0)); }

void CmdDrawLottery::drawNine() { proxy()->chou(ProxyDrawLottery::payload(1)); }

void CmdDrawLottery::exchange(const Value& answer)
{
    // Button 1 is the second one, "sure". Otherwise the null `returndata` makes the screen's
    // handler return early.
    if (answer["btnSltIndex"].toInt() == 1)
        proxy()->duihuan(ProxyDrawLottery::payload(answer["param"][1]));
    else
        SetNotice(moduleName, ETDrawLottery::ReturnOK, record({ { "returndata", nullptr } }));
}

void CmdDrawLottery::askForRecord() { proxy()->getRecordYesterday(); }

}
