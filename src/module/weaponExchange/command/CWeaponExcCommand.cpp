/*
 * Handles the exchange screen's close order and the answer from its confirmation box. Both pass
 * through a logic controller, which must accept the body before anything is done. The controller's
 * current logic then names the action: hide the view, or have the proxy send the chosen recipe.
 */
#include "CWeaponExcCommand.h"

#include "app/Facade.h"
#include "app/ModuleName.h"
#include "app/View.h"
#include "module/gendetails/constInfo/GenDetailsNames.h"
#include "module/msgbox/constInfo/MsgboxNames.h"
#include "module/pub/proxy/ProxyLogicProcessController.h"
#include "module/weaponExchange/constInfo/CWeaponExcConstinfo.h"
#include "module/weaponExchange/proxy/CWeaponExcProxy.h"

namespace game {

void CWeaponExcCommand::execute(const NoticeEvent& notice)
{
    namespace Names = CWeaponExcConstinfo;
    // The controller is kept under another module's name, so it is registered there before it is
    // fetched.
    Facade::getInstance().registerProxy(ModuleName::genDetails, ProxyGenDetailsType::gendetailsLogic);
    const auto controller
        = GetProxy<ProxyLogicProcessController>(ModuleName::genDetails, ProxyGenDetailsType::gendetailsLogic);

    // A message box's answer has the order as its first parameter; the action starts only with this answer.
    const auto& body = notice.body;
    // The order's fields overwrite those of the answer: `type` changes from MsgBoxCallBack to,
    // say, "exchangeWeapon", and `selectIndex` is added, while the pressed button stays in
    // `btnSltIndex`.
    if (const auto order = body["param"][0]; body["type"] == MsgboxEventType::MsgBoxCallBack && order["start"] == 1)
        for (const auto& [field, value] : order.fields())
            body.set(field, value);
    if (!controller->receive(body))
        return;

    const auto action = controller->curLogic->name;
    if (action == Names::close) {
        view.hideUi(moduleName);
        controller->releaseLogic();
    } else if ((action == Names::exchange || action == Names::update) && body["btnSltIndex"] == 1) {
        // Index 1 is the confirming button, the second label in CWeaponExchange's box. Another
        // answer sends nothing.
        GetProxy<CWeaponExcProxy>(moduleName, Names::proxy)
            ->LoadActivePhp(body["selectIndex"].toInt(),
                action == Names::exchange ? CWeaponExcProxy::exchangeType : CWeaponExcProxy::upgradeType);
    }
}

}
