#include "CWeaponExcCommand.h"

#include "app/Facade.h"
#include "app/ModuleName.h"
#include "app/View.h"
#include "module/gendetails/constInfo/GenDetailsNames.h"
#include "module/pub/proxy/ProxyLogicProcessController.h"
#include "module/weaponExchange/constInfo/CWeaponExcConstinfo.h"
#include "module/weaponExchange/proxy/CWeaponExcProxy.h"

namespace game {

void CWeaponExcCommand::execute(const NoticeEvent& notice)
{
    namespace Names = CWeaponExcConstinfo;
    Facade::getInstance().registerProxy(ModuleName::genDetails, ProxyGenDetailsType::gendetailsLogic);
    const auto keeper
        = GetProxy<ProxyLogicProcessController>(ModuleName::genDetails, ProxyGenDetailsType::gendetailsLogic);

    // The answer of a box brings the order back, and only now starts it.
    const auto& body = notice.body;
    if (const auto order = body["param"][0]; body["type"] == "MsgBoxCallBack" && order["start"] == 1)
        for (const auto& [field, value] : order.fields())
            body.set(field, value);
    if (!keeper->receive(body))
        return;

    const auto action = keeper->curLogic->name;
    if (action == Names::close) {
        view.hideUi(moduleName);
        keeper->releaseLogic();
    } else if ((action == Names::exchange || action == Names::update) && body["btnSltIndex"] == 1) {
        GetProxy<CWeaponExcProxy>(moduleName, Names::proxy)
            ->LoadActivePhp(body["selectIndex"].toInt(),
                action == Names::exchange ? CWeaponExcProxy::exchangeType : CWeaponExcProxy::upgradeType);
    }
}

}
