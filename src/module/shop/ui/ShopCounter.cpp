/*
 * Turns a choice of goods into an order notice, by way of a count dialog or a message box where
 * one is needed. The choice is stored in `chosen`, and the later answers work on it. Every
 * purchase passes through orderPurchase, which builds the order, and postPurchase, which compares
 * the price once more before sending; sales and uses are sent straight from the count callback.
 */
#include "ShopCounter.h"

#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "module/gendetails/stateswitch/switchGenDetails.h"
#include "module/shop/constInfo/ShopNames.h"
#include "words/words.h"

namespace game {

namespace {

constexpr int mostAtOnce = 999;
// A player with 3 cities is refused a sale, and one with 4 may sell.
constexpr int mostCitiesWithoutSale = 3;
constexpr double blessedDiscount = 0.8;

/** Whether a large purchase would leave almost no ingots, which needs an extra confirmation. */
bool leavesPoor(double ingots, double cost) { return cost >= 100 && ingots - cost <= 50; }

}

ShopCounter::ShopCounter(const ShopGoods& goods)
    : goods(goods)
{
    moduleName = ModuleName::shop;
}

void ShopCounter::init()
{
    CUi::init();
    inputNum->callBackResult = whileOpen(&ShopCounter::onInputPropNumCallBack);
}

void ShopCounter::release()
{
    inputNum->release();
    CUi::release();
}

void ShopCounter::begin(const std::string& action, const ShopChoice& choice)
{
    // Kept as a member because the count or the confirmation arrives in a later callback, which
    // brings only the answer.
    chosen = choice;
    if (action == ETShop::ShopBuy)
        buy();
    else if (action == ETShop::PropSale)
        sell();
    else if (action == ETShop::PropUse)
        use();
}

void ShopCounter::buy()
{
    const auto [price, currency] = chosen.price;
    const auto text = [](const char* key) { return LanguageInfo::text(key); };
    // Set before the branches, since postPurchase compares it on every path, even where no count
    // dialog opens.
    inputNum->discount = blessedShare();
    if (chosen.ownCurrency() == Currency::realMoney) {
        orderPurchase(1);
    } else if (currency == Currency::copper && price > goods.purse(currency)) {
        AddMsg(text("shop_copper_notEnough"));
    } else if (currency == Currency::ingots && price > goods.purse(currency)) {
        AddMsg(text("shop_ingot_notEnough"),
            { .btns = { text("buts_gainUserMoney"), text("buts_sure") },
                .callBackEvtType = ShopCommandType::CmdShopNormal,
                .callBackModuleName = moduleName,
                .paramArr = list({ ETShop::shopGetUsermoney }) });
    } else if (chosen.entry["canHaveNum"].toInt() >= 1) {
        orderPurchase(1);
    } else if (chosen.offer) {
        confirmOffer();
    } else {
        // With 1000 in the purse and a price of 30 the limit is 33, and with 100000 it is 999. A
        // price of 0 must not reach the division.
        askCount(ETShop::ShopBuy, "buy",
            price > 0 ? static_cast<int>(std::min<double>(goods.purse(currency) / price, mostAtOnce)) : mostAtOnce);
    }
}

double ShopCounter::blessedShare() const
{
    // Offers and props with a canHaveNum of 1 or more keep the full share of 1, as buy() sells
    // them singly. Otherwise copper prices look to god5 and other currencies to god6, and a
    // blessing lowers the share to 0.8.
    const bool isByCount = !chosen.offer && chosen.entry["canHaveNum"].toInt() < 1;
    const auto* god = chosen.price.currency == Currency::copper ? "god5" : "god6";
    return isByCount && isBlessed(god, goods.player["myGodData"]) ? blessedDiscount : 1;
}

void ShopCounter::confirmOffer()
{
    const auto [price, currency] = chosen.price;
    const auto unit = currency == Currency::realMoney
        ? "RMB"
        : LanguageInfo::text(currency == Currency::ingots ? "userMoney" : "gameMoney");
    AddMsg(LanguageInfo::text("shop_buyPropSure",
               { { "@cost", Value(price).toText() }, { "@unit", unit }, { "@prop", chosen.entry["name"].toText() } }),
        { .btns = { LanguageInfo::text("cityDetailRepairMessageCancel"),
              LanguageInfo::text("cityDetailRepairMessageSure") },
            .onAnswer = whileOpen(&ShopCounter::sureFun) });
}

void ShopCounter::sureFun(const MsgAnswer& answer)
{
    // Button 1 is the second label, the consent; any other answer drops the purchase.
    if (answer.button == 1)
        orderPurchase(1);
}

void ShopCounter::sell()
{
    if (goods.profile["getCityNum"].toInt() <= mostCitiesWithoutSale)
        AddMsg(LanguageInfo::text("shop_sellNeedCity"));
    else
        askCount(ETShop::PropSale, "sell", chosen.prop->number);
}

void ShopCounter::use()
{
    const int mode = chosen.entry["useMode"].toInt();
    if (mode == UseMode::byCount) {
        askCount(ETShop::PropUse, "use", chosen.prop->number);
        return;
    }
    // Modes other than byCount need a general, so without one the player gets a message and the
    // shop stays open. Otherwise the general details open with bag 0 for worn props and bag 1 for
    // the rest, and the shop is told to close.
    const auto generals = goods.userOwnGens();
    if (generals.size() == 0) {
        AddMsg(LanguageInfo::text("shop_noGeneral"));
        return;
    }
    auto& details = switchGenDetails::getInstance();
    details.clearStyle();
    details.gid = generals;
    details.defaultBagSelect = mode == UseMode::worn ? 0 : 1;
    StartModule(ModuleName::genDetails);
    SetNotice(moduleName, ShopCommandType::CmdShopNormal, record({ { "logicName", ETShop::Close } }));
}

void ShopCounter::askCount(const char* action, const char* kind, int most)
{
    inputNum->GetData(goods.pubinfo);
    inputNum->maxSellNum
        = goods.pubinfo["canSaleOneTimes"].toInt() != 0 ? goods.pubinfo["canSaleOneTimes"].toInt() : 99;
    inputNum->callBackParams = list({ action });
    inputNum->SetSellMoney(kind, chosen.ownPrice(), chosen.ownCurrency(), chosen.entry["name"].toText());
    inputNum->setMaxInputNum(most);
    inputNum->refresh();
    AddDisObjInTopLevel(inputNum);
}

void ShopCounter::onInputPropNumCallBack(int count, const Value& parameters)
{
    HideTopLevel();
    if (count <= 0)
        return;
    // The action that askCount put into callBackParams comes back as the first parameter.
    const auto action = parameters[0].toText();
    if (action == ETShop::ShopBuy)
        return orderPurchase(count);
    SetNotice(moduleName, ShopCommandType::CmdMyPropsNormal,
        orderOf(action, record({ { "id", stackKey(chosen.prop->pid) }, { "num", count } })));
    onStackOrdered();
}

void ShopCounter::orderPurchase(int count)
{
    const auto data = record({ { "id", chosen.prop->id }, { "num", count }, { "name", chosen.entry["name"] },
        { "canUseWhatMoney", chosen.ownCurrency() } });
    if (const auto& offer = chosen.offer) {
        data.set("saleProp", 1);
        data.set("isPromo", offer->isPromo);
        data.set("effectiveWay", offer->effectiveWay);
        data.set("salesPromotion", offer->salesPromotion);
    }
    const auto order = orderOf(ETShop::ShopBuy, data);
    // With 150 ingots a cost of 100 leaves 50 and asks first; with 151 it does not, and neither
    // does a cost of 99.
    if (chosen.price.currency == Currency::ingots
        && leavesPoor(goods.purse(Currency::ingots), count * chosen.price.amount))
        AddMsg(LanguageInfo::text("shop_poorTip"),
            { .btns = { LanguageInfo::text("buts_cancel"), LanguageInfo::text("buts_sure") },
                .onAnswer = whileOpen(&ShopCounter::PoorTipCallback, order) });
    else
        postPurchase(order);
}

void ShopCounter::PoorTipCallback(const Value& order, const MsgAnswer& answer)
{
    if (answer.button == 1)
        postPurchase(order);
}

// Last step of each purchase, reached directly or after the warning. It chooses the prop anew from
// the current goods, and a price or blessing that differs from the one shown ends in a message
// with no order sent.
void ShopCounter::postPurchase(const Value& order)
{
    // Since the price was shown, the offer may have ended or begun a new cycle, and a blessing may have begun or ended.
    if (goods.choose(*chosen.prop).price != chosen.price || inputNum->discount != blessedShare())
        AddMsg(LanguageInfo::text("shop_offerChanged"));
    else
        SetNotice(moduleName, ShopCommandType::CmdShopBuy, order);
}

Value ShopCounter::orderOf(const std::string& action, const Value& data) const
{
    return record({ { "logicName", action }, { "start", 1 }, { "startUid", ownUid() }, { "data", data } });
}

}
