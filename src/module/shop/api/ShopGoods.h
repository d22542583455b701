#pragma once

#include "specialProps/DecodeSpecials.h"
#include "toolkit/bag/StructPropData.h"

#include <array>
#include <memory>

namespace game {

/** One prop as the shop shows it. It stays as it was when the player chose it. */
struct ShopChoice {
    Ref<StructPropData> prop;
    Value entry; // its row in the table of props
    std::optional<SPropConf> offer;
    ShopPrice price; // the offer's, if there is one

    int ownCurrency() const { return entry["canUseWhatMoney"].toInt(); }
    int ownPrice() const { return entry["price"].toInt(); }
};

/** What the shop knows: the player's data, the goods on sale, and the lists of its tabs. It draws nothing. */
class ShopGoods {
public:
    Value player, profile, generals, bag; // the roots of the player's data
    Value propsTable, pubinfo;
    Value Data_ShopProp; // the numbers of the props on sale; absent until the server has told them
    DecodeSpecials specials;

    /** The list of the tab that the switch names. */
    std::shared_ptr<PropList> openList();
    void dropLists() { typeLists = {}; }

    ShopChoice choose(const StructPropData& prop) const;
    /** Copper or ingots. */
    int purse(int currency) const;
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
