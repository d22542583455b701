/*
 * Turns the orders posted under the VIP notice into method calls: the `type` in the body selects a
 * method from a table. Closing hides the module's view, the request for payments goes to the VIP
 * proxy, and the other two orders hand over to the shop and the main interface.
 */
#include "CmdVip.h"

#include "app/ModuleName.h"
#include "app/View.h"
#include "module/mainuimsg/constInfo/MainUIMsgNames.h"
#include "module/mainuimsg/proxy/ProxyMainUIMsg.h"
#include "module/shop/stateswitch/switchShop.h"
#include "module/vip/constInfo/VipNames.h"
#include "module/vip/proxy/ProxyVip.h"

namespace game {

void CmdVip::execute(const NoticeEvent& notice)
{
    dispatch<CmdVip>(notice.body["type"], notice.body,
        {
            { VipEventType::vipClose, &CmdVip::close },
            { VipEventType::vipData, &CmdVip::askPayments },
            { VipEventType::vipOpenShop, &CmdVip::openShop },
            { VipEventType::vipLvUp, &CmdVip::levelUp },
        });
}

void CmdVip::close() { view.hideUi(moduleName); }

void CmdVip::askPayments() { GetProxy<ProxyVip>(moduleName, VipProxyName::vip)->GetVipData(); }

void CmdVip::openShop()
{
    // CVip::recharge posts its own close before this order, so the view is told to hide twice.
    switchShop::getInstance().chooseIngotGoods();
    StartModule(ModuleName::shop);
    close();
}

void CmdVip::levelUp()
{
    // Without the main interface's proxy the order does nothing.
    if (const auto hud = GetProxy<ProxyMainUIMsg>(ModuleName::mainuimsg, MainUIMsgProxyName::ProxyMainUi))
        hud->HandleVip();
}

}
