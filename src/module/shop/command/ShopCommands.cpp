/*
 * Turns the shop's notices into calls on its proxies. CmdShopNormal acts at once on the name in
 * the notice. The commands for buying and for the player's own props first pass the notice to a
 * flow controller, go on only when it accepts, and then choose by the name of the current logic.
 */
#include "ShopCommands.h"

#include "app/View.h"
#include "module/pub/proxy/ProxyLogicProcessController.h"
#include "module/shop/constInfo/ShopNames.h"
#include "module/shop/proxy/ProxyPropsHandle.h"
#include "module/shop/proxy/ProxyRMBBuy.h"
#include "module/shop/proxy/ProxyShopBuy.h"
#include "module/shop/stateswitch/switchShop.h"
#include "words/codes.h"

namespace game {

void CmdShopNormal::execute(const NoticeEvent& notice)
{
    const auto& body = notice.body;
    // The first entry of "param" names the action when there is one; otherwise "logicName" does.
    dispatch<CmdShopNormal>(body["param"] ? body["param"][0] : body["logicName"], body,
        {
            { ETShop::LoadShopSalePropsStart, &CmdShopNormal::loadSaleList },
            { ETShop::Close, &CmdShopNormal::close },
            { ETShop::shopGetUsermoney, &CmdShopNormal::showIngotGoods },
        });
}

void CmdShopNormal::loadSaleList()
{
    GetProxy<ProxyPropsHandle>(moduleName, ShopProxyName::ProxyPropsHandle)->loadShopSaleItems();
}

void CmdShopNormal::close()
{
    view.hideUi(moduleName);
    const auto& shown = switchShop::getInstance();
    // The opener is told only if both its module and its command are known; otherwise closing just
    // hides the shop.
    if (!shown.openerModuleName.empty() && !shown.openerCommandName.empty())
        SetNotice(shown.openerModuleName, shown.openerCommandName, record({ { "callBackObj", shown.callBackObj } }));
}

void CmdShopNormal::showIngotGoods()
{
    // The tab is chosen before the module starts, so the choice is already in place when the shop
    // opens.
    switchShop::getInstance().chooseIngotGoods();
    StartModule(moduleName);
}

void CmdShopBuy::execute(const NoticeEvent& notice)
{
    const auto flow = GetProxy<ProxyLogicProcessController>(moduleName, ShopProxyName::ProxyLogicShopBuy);
    if (!flow->receive(notice.body))
        return;
    // The currency is read from the first step stored in the flow, but the prop and the count from
    // the notice that has just arrived.
    if (flow->curLogic->name == ETShop::ShopBuy)
        shopBuy(flow->curLogic->datas[0]["data"], notice.body["data"]);
    else if (flow->curLogic->name == ETShop::RestoreVerify)
        realMoney().restoreVerification();
}

void CmdShopBuy::shopBuy(const Value& first, const Value& data)
{
    const auto prop = data["id"].toText();
    const int count = data["num"].toInt();
    if (first["canUseWhatMoney"].toInt() == Currency::realMoney) {
        realMoney().Pay(prop, count);
        return;
    }
    const auto proxy = GetProxy<ProxyShopBuy>(moduleName, ShopProxyName::ProxyShopBuy);
    // Despite its name, buyPropsByIngot receives every purchase that is not in real money. A
    // "saleProp" of 0 is an ordinary purchase; otherwise the fields that describe the offer go
    // along.
    if (data["saleProp"].toInt() == 0)
        proxy->buyPropsByIngot(prop, count);
    else
        proxy->buyPropsByIngot(prop, count, data["saleProp"].toInt(), data["isPromo"].toInt(),
            data["effectiveWay"].toInt(), data["salesPromotion"].toInt());
}

IProxyRMBBuy& CmdShopBuy::realMoney()
{
    const auto key = moduleName + ShopProxyName::ProxyShopRMBBuy;
    // The proxy is made at first use and found again later. Its key starts with the module's name,
    // and its own names are set before it is registered.
    if (!model.hasProxy(key)) {
        const auto proxy = make<ProxyRMBBuy>();
        proxy->moduleName = moduleName;
        proxy->markName = ShopProxyName::ProxyShopRMBBuy;
        model.registerProxy(proxy, key);
    }
    return *model.retrieveProxy<ProxyRMBBuy>(key);
}

void CmdMyPropsNormal::execute(const NoticeEvent& notice)
{
    const auto flow = GetProxy<ProxyLogicProcessController>(moduleName, ShopProxyName::ProxyLogicMyPropsNormal);
    if (!flow->receive(notice.body))
        return;
    // Unlike buying, both the prop and the count come from the first stored step, so the notice
    // that completes the flow adds no data here.
    const auto data = flow->curLogic->datas[0]["data"];
    const auto proxy = GetProxy<ProxyPropsHandle>(moduleName, ShopProxyName::ProxyPropsHandle);
    if (flow->curLogic->name == ETShop::PropSale)
        proxy->saleProp(data["id"].toText(), data["num"].toInt());
    else if (flow->curLogic->name == ETShop::PropUse)
        proxy->useProp(data["id"].toText(), data["num"].toInt());
}

}
