/*
 * Carries out the orders that the city list sends as notices. Each notice is reduced to one order
 * name, which is compared with the prefixed names from `logicNameOf`; an unknown name does
 * nothing.
 */
#include "CmdCityList.h"

#include "app/ConstInfo.h"
#include "app/ModuleName.h"
#include "app/View.h"
#include "module/citydetail/stateswitch/switchCityDetail.h"
#include "module/lists/citylist/constInfo/CityListNames.h"
#include "module/lists/genlist/command/genListEventType.h"
#include "module/map/constInfo/MapNames.h"
#include "module/map/proxy/ProxyMap.h"
#include "words/words.h"

namespace game {

void CmdCityList::execute(const NoticeEvent& notice)
{
    const auto &body = notice.body, data = body["data"];
    // The name is taken from the first of three places that has one. `CityList::noticeServer`
    // fills `logicName`, the last of them.
    const auto order
        = body["callBackObj"]["curLogic"].otherwise(body["param"][0]).otherwise(body["logicName"]).toText();
    if (order == logicNameOf(ETCityList::CityOrder_detail)) {
        // The lord, the page's city keys and the tapped index are set before the module starts.
        auto& detail = switchCityDetail::getInstance();
        detail.UID = ConstInfo::getInstance().currentMapUid;
        detail.cityid = data["detailsGidArr"];
        detail.cityIndex = data["detailsGidIndex"].toInt();
        StartModule(ModuleName::cityDetail);
    } else if (order == logicNameOf(ETCityList::CityOrder_CompleteUpgrade)) {
        // The order is dropped if the map's proxy is not there.
        if (const auto map = GetProxy<ProxyMap>(ModuleName::map, MapProxyName::Map))
            map->CityUpOrGetMoney(numberOfKey(data["cid"]));
    } else if (order == logicNameOf(ETCityList::ReOpen)) {
        StartModule(moduleName);
    } else if (order == logicNameOf(ETCityList::close)) {
        view.hideUi(moduleName);
    }
}

}
