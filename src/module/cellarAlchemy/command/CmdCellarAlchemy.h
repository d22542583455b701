#pragma once

#include "app/CCommand.h"
#include "module/cellarAlchemy/proxy/ProxyCellarAlchemy.h"
#include "module/cellarAlchemy/rules/CityDataStruct.h"
#include "module/pub/proxy/ProxyLogicProcessController.h"

namespace game {

/** Asks the player about each order for a cellar or a furnace, and queues its request when he agrees. */
class CmdCellarAlchemy final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    // Each takes the order that began the action, and runs again when the player has agreed.
    void close();
    void help(const Value& order);
    void runBuilding(const Value& order);
    void RentOtherCellarAlchemy(const Value& order);
    void MultiSpeedup(const Value& order);
    void MultiMakeup(const Value& order);

    void upgrade(int tab, const CityDataStruct& city);
    void produce(int tab, const CityDataStruct& city, const Value& product);
    void speedUp(int tab, const CityDataStruct& city);

    /** True once the player has agreed; until then it asks him. Without a text the action ends with an error. */
    bool isAgreed(const std::string& question, MsgStyle style);

    Ref<ProxyLogicProcessController> proxyLogic() const;
    Ref<ProxyCellarAlchemy> proxyComm() const;
};

}
