/*
 * Handles two orders from the map, told apart by the type in the notice. One collects what is due
 * from cities in the player's own world, through ProxyMap. The other ends the picking of a city:
 * it reads from switchMap what was asked for, reopens the screens and reports the chosen city.
 */
#include "CmdMapOrder.h"

#include "app/ConstInfo.h"
#include "app/ModuleName.h"
#include "app/View.h"
#include "module/map/constInfo/MapNames.h"
#include "module/map/proxy/ProxyMap.h"
#include "module/map/stateswitch/switchMap.h"
#include "words/words.h"

namespace game {

void CmdMapOrder::execute(const NoticeEvent& notice)
{
    const auto type = notice.body["type"];
    if (type == ETSCityDetail::getTax)
        getTax(notice.body);
    else if (type == ETSCityDetail::back)
        back(notice.body);
}

void CmdMapOrder::getTax(const Value& order) const
{
    const auto city = order["data"];

    const bool isDue = city && city["timeRe"].toInt() == 0 && isLordsCity(city);
    if (!isDue || !isOwnWorld())
        return;
    const auto map = GetProxy<ProxyMap>(ModuleName::map, MapProxyName::Map);
    if (!map)
        return;
    PlaySound(city["status"].toInt() == CityStatus::collecting ? "CSound_cityGetTax" : "CSound_cityLvUp");
    const auto allDue = order["taxCityArr"];
    // A tap collects from all the cities in taxCityArr at once. With `auto` set, or with an empty
    // list, only the city in `cid` is handled.
    if (!order["auto"] && allDue.size() > 0)
        map->CitysUpOrGetMoney(allDue);
    else
        map->CityUpOrGetMoney(numberOfKey(order["cid"]));
}

/** Reopens the HUD and menu that were hidden while the player picked a city, and posts the result to the caller. */
void CmdMapOrder::back(const Value& order) const
{
    for (const auto* module : { ModuleName::mainuimsg, ModuleName::mainuibtn, ModuleName::MsgLine })
        StartModule(module);
    const auto& asked = switchMap::getInstance();
    if (asked.selectFinishOpen && !asked.openModuleName.empty()) {
        StartModule(asked.openModuleName);
        // Must follow the loop above, which has just started MsgLine again.
        if (asked.openModuleName == ModuleName::userList)
            view.hideUi(ModuleName::MsgLine);
    }
    // Without both a module and a command there is nobody to tell. callBackObj goes back as it was
    // stored.
    if (!asked.moduleName.empty() && !asked.commandName.empty())
        SetNotice(asked.moduleName, asked.commandName,
            record({ { "callBackObj", asked.callBackObj }, { "cityid", order["sltCity"] } }));
}

}
