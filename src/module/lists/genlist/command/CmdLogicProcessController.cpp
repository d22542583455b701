/*
 * Passes each notice to the logic proxy, which decides whether the current order should take a
 * step. If so, the factory runs the node that belongs to the order's name. The static helpers and
 * the way to the shop serve the nodes, which derive from this class.
 */
#include "CmdLogicProcessController.h"

#include "app/ModuleName.h"
#include "module/shell/lookUps.h"
#include "module/shop/stateswitch/switchShop.h"

namespace game {

CmdLogicProcessController::CmdLogicProcessController()
    : proxyLogic(GetProxy<ProxyLogicProcessController>(ModuleName::genList, GenListProxyName::LogicProcessController))
    , proxyComm(GetProxy<ProxyGenList>(ModuleName::genList, GenListProxyName::GenOrder))
{
}

void CmdLogicProcessController::execute(const NoticeEvent& notice)
{
    if (proxyLogic->receive(notice.body))
        factory.progressLogic(proxyLogic->curLogic->name);
}

CmdLogicProcessController::CityPeople CmdLogicProcessController::GetCityPeopleNum(
    const Value& cityId, const Value& generals, const Value& privilege, int vipLevel)
{
    // Without generals both numbers stay 0, and `isFull` is then true, since 0 >= 0.
    if (!generals)
        return {};
    const auto count = std::ranges::count_if(generals.fieldsInPlace(),
        [&](const Field& general) { return general.value["cityID"] == cityId && isInService(general.value); });
    return { static_cast<int>(count), privilege["ratio"][vipLevel].toInt() };
}

std::string CmdLogicProcessController::GetPropName(const std::string& propKey)
{
    return propRow(propKey)["name"].toText();
}

void CmdLogicProcessController::gainUserMoney() const
{
    switchShop::getInstance().chooseIngotGoods();
    StartModule(ModuleName::shop);
}

}
