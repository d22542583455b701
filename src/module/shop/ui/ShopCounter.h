#pragma once

#include "app/CUi.h"
#include "module/shop/rules/ShopGoods.h"
#include "toolkit/InputNum.h"

namespace game {

/**
 * Handles a tap on buy, sell or use: checks the conditions, asks for a count or a confirmation, and posts the order.
 */
class ShopCounter final : public CUi {
public:
    explicit ShopCounter(const ShopGoods& goods);

    void init() override;
    void release() override;

    void begin(const std::string& action, const ShopChoice& choice);

    Handler<> onStackOrdered; // called after a sale or a use has been ordered

private:
    void buy();
    void confirmOffer();
    void sell();
    void use();
    void askCount(const char* action, const char* kind, int most);
    /** The share of the price that the player pays: less than 1 if he is blessed, and buys by count. */
    double blessedShare() const;

    void onInputPropNumCallBack(int count, const Value& parameters);
    void sureFun(const MsgAnswer& answer);
    void PoorTipCallback(const Value& order, const MsgAnswer& answer);
    void orderPurchase(int count);
    void postPurchase(const Value& order);
    Value orderOf(const std::string& action, const Value& data) const;

    const ShopGoods& goods;
    const Ref<InputNum> inputNum = make<InputNum>();
    ShopChoice chosen;
};

}
