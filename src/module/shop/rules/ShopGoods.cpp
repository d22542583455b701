/*
 * Builds the lists that the grid shows and the price of a chosen prop. `openList` brings the
 * offers up to date first, then either builds the current offers anew or returns one of three
 * lists, which are kept until the page changes or `dropLists` is called.
 */
#include "ShopGoods.h"

#include "app/ConstInfo.h"
#include "module/shop/stateswitch/switchShop.h"
#include "toolkit/bag/Classify.h"
#include "words/words.h"

namespace game {

namespace {

Ref<StructPropData> appendRecord(PropList& records)
{
    const auto prop = records.emplace_back(make<StructPropData>());
    prop->name = std::to_string(records.size() - 1);
    return prop;
}

Ref<StructPropData> appendForSale(PropList& records, const std::string& id)
{
    const auto prop = appendRecord(records);
    prop->id = id;
    // Goods on sale have no stack of the player's behind them, so both numbers are -1.
    prop->pid = prop->number = -1;
    return prop;
}

}

std::shared_ptr<PropList> ShopGoods::openList()
{
    const auto& shown = switchShop::getInstance();
    specials.upSPropConfData(pubinfo["specials"]);
    specials.upBuySpacialPropData(bag["specials"]);
    if (shown.showsOffers())
        return std::make_shared<PropList>(openOffers());
    // The three lists are filled and dropped together, so the first one stands for all of them.
    if (!typeLists[0] || listedPage != shown.moduleType) {
        listedPage = shown.moduleType;
        for (auto& typeList : typeLists)
            typeList = std::make_shared<PropList>();
        auto records = pageRecords();
        Classify::extract(propsTable, records, typeLists[0].get(), typeLists[1].get(), typeLists[2].get(), true);
    }
    // A tab outside the three lists gives null, such as the offers tab on the player's own page.
    return shown.propType >= 0 && shown.propType < switchShop::offers ? typeLists[shown.propType] : nullptr;
}

PropList ShopGoods::pageRecords() const
{
    PropList records;
    if (listedPage == switchShop::goods)
        for (const auto& number : Data_ShopProp.items())
            appendForSale(records, "prop" + number.toText());
    else
        for (const auto& stack : bag["props"].fields())
            StructPropData::abstract(stack.value, appendRecord(records));
    return records;
}

PropList ShopGoods::openOffers() const
{
    PropList records;
    // An offer whose prop has no row in the table is left out, as `choose` reads the price and
    // currency from that row.
    for (const int index : specials.searchCurrSpecialsIndexId(ConstInfo::getInstance().GET_SYSTEMTIME()))
        if (const auto& id = specials.searchSpecialByIndexID(index)->id; propsTable[id])
            appendForSale(records, id)->specialIndex = index;
    return records;
}

ShopChoice ShopGoods::choose(const StructPropData& prop) const
{
    ShopChoice choice { make<StructPropData>(), propsTable[prop.id] };
    choice.prop->copy(prop);
    // The prop's own price stands unless its index finds an offer, whose price is then worked out
    // from the own price and currency.
    choice.price = { static_cast<double>(choice.ownPrice()), choice.ownCurrency() };
    if (const auto* offer = specials.searchSpecialByIndexID(prop.specialIndex)) {
        choice.offer = *offer;
        choice.price = specials.searchCurrSpecialPrice(
            *offer, ConstInfo::getInstance().GET_SYSTEMTIME(), choice.ownCurrency(), choice.ownPrice());
    }
    return choice;
}

double ShopGoods::purse(int currency) const
{
    return player[currency == Currency::ingots ? "userMoney" : "gameMoney"].toNumber();
}

// A limit below 1 means none: with a limit of 3, owning 3 gives true and owning 2 gives false,
// while a limit of 0 gives false for any number.
bool ShopGoods::hasReachedLimit(const Value& propKey) const
{
    const int limit = propsTable[propKey]["canHaveNum"].toInt();
    return limit >= 1 && bag["selfNums"][propKey].toInt() >= limit;
}

Value ShopGoods::userOwnGens() const
{
    const auto keys = list();
    for (const auto& [key, general] : generals["gens"].fields())
        if (isInService(general))
            keys.push(key);
    return keys;
}

}
