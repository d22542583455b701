#pragma once

#include "app/CCommand.h"
#include "module/cellarAlchemy/proxy/ProxyCellarAlchemy.h"
#include "module/cellarAlchemy/rules/CityDataStruct.h"
#include "module/pub/proxy/ProxyLogicProcessController.h"

namespace game {

/** Asks the player to confirm each order for a cellar or furnace, and then queues its request. */
class CmdCellarAlchemy final : public CCommand {
public:
    void execute(const NoticeEvent& notice) override;

private:
    // Each gets the order that began the action, and is called again after the player's confirmation.
    void close();
    void help(const Value& order);
    void runBuilding(const Value& order);
    void RentOtherCellarAlchemy(const Value& order);
    void MultiSpeedup(const Value& order);
    void MultiMakeup(const Value& order);

    void upgrade(int tab, const CityDataStruct& city);
    void produce(int tab, const CityDataStruct& city, const Value& product);
    void speedUp(int tab, const CityDataStruct& city);

    /**
     * The first call shows the question and returns false; the call after the confirmation returns true. If the
     * terms have changed meanwhile, it is shown again. Give them where the question also tells of something else, such
     * as how much material the player has. An empty question ends the action with an error message.
     */
    bool isAgreed(const std::string& question, MsgStyle style, const std::string& terms = "");

    Ref<ProxyLogicProcessController> proxyLogic() const;
    Ref<ProxyCellarAlchemy> proxyComm() const;
};

}
