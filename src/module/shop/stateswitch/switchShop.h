#pragma once

#include "game.h"
#include "runtime/core/App.h"
#include "runtime/data/Value.h"
#include "services/BaseCfg.h"

namespace game {

/** The shop's page and tab, and the notice to post when it closes. */
class switchShop final : public Object {
public:
    static switchShop& getInstance() { return single<switchShop>(); }

    enum Page { goods, myItems };
    enum Tab { equipment, consumables, ingotGoods, offers };

    int moduleType = goods;
    int propType = equipment;
    std::string openerModuleName;
    std::string openerCommandName;
    Value callBackObj = nullptr;

    void clearStyle()
    {
        moduleType = propType = 0;
        openerModuleName = openerCommandName = "";
        callBackObj = nullptr;
    }
    /** Makes the shop open on the tab where ingots are bought. */
    void chooseIngotGoods()
    {
        clearStyle();
        propType = ingotGoods;
    }

    bool showsOffers() const { return moduleType == goods && propType == offers; }

private:
    OnlyOne<switchShop> onlyOne { BaseCfg::SINGLETON_MSG };
};

}
