/*
 * Answers the shop's requests: listing goods, buying, selling and opening packs. The handlers
 * check what the request asks for, work out a price or a content, and move goods through
 * call.lord, whose text about the gain goes into the reply. A purchase takes one of two ways, a
 * special offer with its own prices and time windows or an ordinary prop from the sale list; both
 * charge the lord and hand buy the number of props to give.
 */
#include "app/BusinessType.h"
#include "runtime/core/Date.h"
#include "server/Replies.h"
#include "words/codes.h"

namespace sandbox {

namespace {

namespace BusinessType = game::BusinessType;
namespace Currency = game::Currency;

constexpr int mostAtOnce = 999;
constexpr int fewestCitiesToSell = 4;
constexpr int godOfCopperPrices = 5, godOfIngotPrices = 6; // their blessings give a discount

Goods priceIn(int currency, double amount)
{
    // The bound keeps the cast to int in range, as a 32-bit int ends at 2147483647. The cast drops
    // fractions: 3 props at 7 with the discount come to 16.8 and cost 16.
    require(currency != Currency::realMoney && amount < 2e9, "这件物品不能这样买卖");
    const int whole = static_cast<int>(amount);
    return currency == Currency::ingots ? Goods { .ingots = whole } : Goods { .copper = whole };
}

int countOf(const Call& call)
{
    const int count = call.info["num"].toInt();
    require(count >= 1 && count <= mostAtOnce, "数量不正确");
    return count;
}

void listGoods(Call& call) { call.answer(call.world.sample["onSale"]); }

/** When the present day (0), week (1), month (2) or year (3) began. */
Seconds startOf(int period)
{
    const auto today = Date { nowInMilliseconds() }.utc();
    // The division cuts off the time of day, in UTC. A week begins on weekday 0, so on weekday 3
    // it began three days before this midnight. The period indexes the array directly and must be
    // 0 to 3.
    const Seconds midnight = now() / day * day;
    const Seconds starts[] { midnight, midnight - today.weekday * day, midnight - (today.day - 1) * day,
        static_cast<Seconds>(Date::fromUtc({ .year = today.year }).time / 1000) };
    return starts[period];
}

bool isOpen(const Value& offer)
{
    const int way = offer["effectiveWay"].toInt();
    // Way 1 compares the windows with absolute time; ways 2, 3 and 4 count from the start of the
    // week, month or year, hence the 1 taken off for startOf. With way 2, a window with s 86400
    // and as 3600 is open for the first hour of the week's second day.
    const Seconds offset = now() - (way >= 2 ? startOf(way - 1) : 0);
    return way == 0 || std::ranges::any_of(offer["effectiveTime"].items(), [&](const Value& window) {
        return offset >= window["s"].toNumber() && offset < window["s"].toNumber() + window["as"].toNumber();
    });
}

/** Returns the number of props in the offer. */
int payOffer(Call& call)
{
    const auto& info = call.info;
    const auto offers = call.world.pubinfo()["specials"].items();
    const auto found = std::ranges::find_if(offers, [&](const Value& offer) {
        return offer["id"] == info["propsid"] && offer["isPromo"] == info["isPromo"]
            && offer["effectiveWay"] == info["effectiveWay"] && offer["salesPromotion"] == info["salesPromotion"];
    });
    require(found != offers.end() && isOpen(*found), "这件特惠已经结束了");
    const auto& offer = *found;
    auto path = "3.specials.s" + offer["id"].toText();
    // Offers with the same id but other terms keep separate purchase counts.
    for (const auto* field : { "isPromo", "effectiveWay", "salesPromotion" })
        path += '_' + offer[field].toText();

    const int cycle = offer["salesPromotion"].toInt();
    // A last purchase from before the current cycle began counts as none, so the prices start
    // over. Cycle 3 never starts over.
    const bool isSameCycle = cycle == 3 || secondsOf(call.lord[path]["lastBuyS"]) >= startOf(cycle);
    const int bought = isSameCycle ? call.lord[path]["cycleBuyNum"].toInt() : 0;
    // The list has an entry for each purchase of a cycle: with two entries, the second purchase
    // takes entry 1 and a third is refused.
    require(offer["cyclePrice"][bought], "这件特惠已经售完了");
    call.lord.pay(Goods::ofCost(offer["cyclePrice"][bought].toInt()));
    call.lord.set(path, record({ { "lastBuyS", now() }, { "cycleBuyNum", bought + 1 } }));
    return offer["packageNum"].toInt();
}

int payGoods(Call& call, const Value& prop)
{
    require(holds(call.world.sample["onSale"], prop["id"]), "商城里没有这件物品");
    const int count = countOf(call), currency = prop["canUseWhatMoney"].toInt();
    // Props with a holding limit are bought without the quantity dialog, which alone shows the discount; they get none.
    const bool isCheaper = call.lord.isBlessedBy(currency == Currency::ingots ? godOfIngotPrices : godOfCopperPrices)
        && prop["canHaveNum"].toInt() < 1;
    call.lord.pay(priceIn(currency, count * prop["price"].toNumber() * (isCheaper ? 0.8 : 1)));
    return count;
}

void buy(Call& call)
{
    const auto prop = call.world.prop(call.info["propsid"]);
    const int count = call.info["saleProp"].toInt() ? payOffer(call) : payGoods(call, prop);
    const int limit = prop["canHaveNum"].toInt();
    // A limit below 1 means none. With a limit of 5, a lord who holds 3 can get 2 more.
    require(limit < 1 || call.lord.countProps(prop["id"]) + count <= limit, "这件物品不能再多持有了");
    call.say("购买成功，得到" + call.lord.give({ .props = { { prop["id"], count } } }));
}

void sell(Call& call)
{
    require(call.lord["4.getCityNum"].toInt() >= fewestCitiesToSell, "城池太少，还不能出售物品");
    const int count = countOf(call);
    // The prop is looked up by what takeFromStack returns, not by the request's own propsid.
    const auto prop = call.world.prop(call.lord.takeFromStack(call.info["propsid"], count));
    // Here 0 means that the prop can be sold.
    require(prop["canSale"].toInt() == 0, "这件物品不能出售");
    const int currency = prop["canUseWhatMoney"].toInt();
    const double share
        = call.world.pubinfo()[currency == Currency::ingots ? "userSaleDiscount" : "saleDiscount"].toNumber();
    const auto gain = call.lord.give(priceIn(currency, count * share * prop["price"].toNumber()));
    // Fractions are dropped, so one prop of price 4 at a share of 0.2 would bring 0.8, hence 0.
    require(!gain.empty(), "数量太少，卖不出价钱");
    call.say("出售成功，得到" + gain);
}

/** Opens packs. Props that are used on a general are handled by a `Branch` in equipment.cpp. */
void use(Call& call)
{
    const int count = countOf(call);
    const auto prop = call.world.prop(call.lord.takeFromStack(call.info["propsid"], count));
    const auto gives = prop["gives"];
    require(gives, "这件物品不能直接使用");
    Goods content { .copper = count * gives["copper"].toInt(),
        .food = count * gives["food"].toInt(),
        .renown = count * gives["renown"].toInt() };
    for (const auto& [id, number] : gives["props"].fields())
        content.props.push_back({ id, count * number.toInt() });
    call.say("得到" + call.lord.give(content));
}

const Replies shop { {
    { BusinessType::ShopSaleProps, &listGoods },
    { BusinessType::Buy_Props, &buy },
    { BusinessType::Sale_Props, &sell },
    { BusinessType::Use_Tool, &use },
} };

}

}
