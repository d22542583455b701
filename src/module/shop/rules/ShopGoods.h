#pragma once

#include "module/shop/api/specialProps/DecodeSpecials.h"
#include "toolkit/bag/StructPropData.h"

#include <array>
#include <memory>

namespace game {

/** A snapshot of the selected prop and its price, taken when the player selects it. */
struct ShopChoice {
    Ref<StructPropData> prop;
    Value entry; // its row in the table of props
    std::optional<SPropConf> offer;
    ShopPrice price; // the offer's price if there is an offer, else the prop's own

    int ownCurrency() const { return entry["canUseWhatMoney"].toInt(); }
    int ownPrice() const { return entry["price"].toInt(); }
};

/** The shop's data, without any drawing: the player's data, the goods on sale, and the lists of the tabs. */
class ShopGoods {
public:
    Value player, profile, generals, bag; // the roots of the player's data
    Value propsTable, pubinfo;
    Value Data_ShopProp; // the numbers of the props on sale; absent until the server has sent them
    DecodeSpecials specials;

    /** The list of the tab that `switchShop` selects. */
    std::shared_ptr<PropList> openList();
    void dropLists() { typeLists = {}; }

    ShopChoice choose(const StructPropData& prop) const;
    /** The player's amount of copper or ingots. */
    double purse(int currency) const;
    bool hasReachedLimit(const Value& propKey) const;
    /** The keys of the generals who serve the player. */
    Value userOwnGens() const;

private:
    PropList pageRecords() const;
    PropList openOffers() const;

    std::array<std::shared_ptr<PropList>, 3> typeLists; // equipment, consumables, ingot goods
    int listedPage = -1;
};

}
