/*
 * Plays the part of a payment channel for props sold for real money. A trade is first opened and
 * stored under its lord, then shown on a page that asks for confirmation, and finally paid, which
 * removes it and credits ingots. The trade's id links the three steps.
 */
#include "server/Page.h"
#include "server/Replies.h"
#include "words/codes.h"

namespace sandbox {

namespace {

constexpr int ingotsOfYuan = 10;
constexpr int mostAtOnce = 999;

/** Returns the id of a new trade, "uid-number", or an empty text for a refusal. */
std::string trade(World& world, const Value& fields)
{
    const auto product = world.tables["propsConProp"][keyOf("prop", fields["propsid"])];
    const int count = fields["num"].toInt();
    if (product["canUseWhatMoney"] != game::Currency::realMoney || count < 1 || count > mostAtOnce
        || !world.knows(fields["uid"].toText()))
        return "";
    auto& lord = world.knownLord(fields["uid"]);
    // Counting up first gives each of the lord's trades a new number, even after earlier ones are
    // paid and removed.
    lord.add("server.lastTrade", 1);
    const auto id = lord.uid + '-' + lord["server.lastTrade"].toText();
    // Just the amount in yuan is kept: 3 props at 6 yuan make 18, for which pay gives 180 ingots.
    lord.set("server.trades." + id, product["oldPrice"].otherwise(product["price"]).toInt() * count);
    return id;
}

/** The lord who owns the open trade that the fields name, or null. */
Lord* buyerOf(World& world, const Value& fields)
{
    // The id names its owner: "25-7" is looked up with the lord 25.
    const auto id = fields["trade"].toText(), uid = id.substr(0, id.find('-'));
    return world.knows(uid) && world.knownLord(uid)["server.trades"][id] ? &world.knownLord(uid) : nullptr;
}

std::string noSuchTrade() { return page("模拟支付", { "这笔订单不存在，或者已经支付过了。" }); }

/** Simulates the distribution channel's payment page. */
std::string askToPay(World& world, const Value& fields)
{
    const auto* lord = buyerOf(world, fields);
    if (!lord)
        return noSuchTrade();
    const auto id = fields["trade"].toText();
    const auto amount = "订单金额：" + (*lord)["server.trades"][id].toText() + "元";
    const auto link = linkButton("确认支付", "pay.php?trade=" + id);
    return page("模拟支付", { amount, "示例世界不收真钱。不想支付，关闭本页即可。", link });
}

std::string pay(World& world, const Value& fields)
{
    auto* lord = buyerOf(world, fields);
    if (!lord)
        return noSuchTrade();
    const auto path = "server.trades." + fields["trade"].toText();
    const int yuan = (*lord)[path].toInt();
    // Removed before the ingots are given, so loading the page again finds no trade and credits
    // nothing more.
    lord->remove(path);
    // The VIP level in vip.cpp is worked out from the sum of these rmb values.
    lord->append("8.pays", record({ { "rmb", yuan }, { "addMoney", yuan * ingotsOfYuan } }));
    const auto gain = "已到账：" + lord->give({ .ingots = yuan * ingotsOfYuan });
    return page("支付成功", { gain, "请关闭本页，回到游戏。" });
}

const Replies trades { {},
    { { "zopay/trade.php", &trade }, { "zopay/ask.php", &askToPay }, { "zopay/pay.php", &pay } } };

}

}
