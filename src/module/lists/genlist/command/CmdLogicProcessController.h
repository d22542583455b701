#pragma once

#include "GenListCmdFactory.h"
#include "app/CCommand.h"
#include "module/lists/genlist/proxy/ProxyGenList.h"
#include "module/pub/proxy/ProxyLogicProcessController.h"

namespace game {

/**
 * Runs the current order for a general. A message { logicName, start: 1, startUid, data } starts an order and replaces
 * the running one. The player's answers arrive by the same notice, and are passed to the order's node.
 */
class CmdLogicProcessController : public CCommand {
public:
    struct CityPeople {
        int count = 0;
        int limit = 0;
        bool isFull() const { return count >= limit; }
    };

    CmdLogicProcessController();

    void execute(const NoticeEvent& notice) override;

    /** How many generals serve in a city, and how many the privilege allows at that VIP level. */
    static CityPeople GetCityPeopleNum(
        const Value& cityId, const Value& generals, const Value& privilege, int vipLevel);
    /** Empty for an unknown prop. */
    static std::string GetPropName(const std::string& propKey);

protected:
    /** Opens the shop at its ingots page. */
    void gainUserMoney() const;

    const Ref<ProxyLogicProcessController> proxyLogic;
    const Ref<ProxyGenList> proxyComm;

private:
    GenListCmdFactory factory;
};

}
