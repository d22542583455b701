#pragma once

#include "app/CCommand.h"
#include "module/citydetail/constInfo/CityDetailNames.h"
#include "module/citydetail/proxy/ProxyCityDetail.h"
#include "module/citydetail/stateswitch/switchCityDetail.h"
#include "module/pub/proxy/ProxyLogicProcessController.h"
#include "words/words.h"

namespace game {

/** Asks what an own city's tax would bring. It has an action of its own, so as not to end the one that runs. */
class CmdCityDetailFix final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override
    {
        const auto logic = GetProxy<ProxyLogicProcessController>(moduleName, CityDetailProxyType::citydetailfix);
        if (logic->receive(notice.body) && logic->curLogic->name == ETCityDetail::loadValue_taxAndFood
            && switchCityDetail::getInstance().UID == ownUid())
            GetProxy<ProxyCityDetail>(moduleName, CityDetailProxyType::citydetail)
                ->loadValue_taxAndFood(notice.body["cityId"].toInt());
    }
};

}
