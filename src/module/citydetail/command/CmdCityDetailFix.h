#pragma once

#include "app/CCommand.h"
#include "module/citydetail/constInfo/CityDetailNames.h"
#include "module/citydetail/proxy/ProxyCityDetail.h"
#include "module/citydetail/stateswitch/switchCityDetail.h"
#include "module/pub/proxy/ProxyLogicProcessController.h"
#include "words/words.h"

namespace game {

/** Requests the tax preview of an own city. It has its own process controller, so it doesn't end the running action. */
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
