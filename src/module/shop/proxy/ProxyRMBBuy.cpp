/*
 * Takes one real-money purchase from product to payment page. `Pay` creates the `Purchase`, the
 * server lists are searched in turn for the selected server's name, that name goes into the
 * request for a trade id, and the id opens the channel's page. `purchase` is both the state and
 * the lock: while it is set, `Pay` returns at once, and when it is cleared, callbacks bound with
 * `duringPurchase` do nothing. Failures go through `fail`, which clears it before showing a
 * message.
 */
#include "ProxyRMBBuy.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "app/Notice.h"
#include "app/ShellNames.h"
#include "module/shell/lookUps.h"
#include "runtime/core/Log.h"
#include "runtime/net/WebAddress.h"
#include "services/ChannelSdk.h"
#include "services/Envelope.h"
#include "services/NativeExtension.h"

namespace game {

namespace {

constexpr double tradeIdTimeOut = 10000; // milliseconds
constexpr int noServerNameStatistic = 80;
constexpr auto payAgain = "支付遇到问题,请重新支付。";

// Pairs numbered fields: if "servercode3" equals `code`, the result is the text of "servername3".
// A key of the prefix alone, or with other characters than digits after it, is skipped. The
// `std::min` keeps `substr` in range for keys shorter than the prefix.
std::optional<std::string> serverNameIn(const Value& servers, const Value& code)
{
    constexpr std::string_view codePrefix = "servercode";
    for (const auto& [name, value] : servers.fields()) {
        const auto key = name.toText();
        const auto number = key.substr(std::min(codePrefix.size(), key.size()));
        const bool isNumbered = !number.empty() && number.find_first_not_of("0123456789") == number.npos;
        if (key.starts_with(codePrefix) && isNumbered && value == code)
            return servers["servername" + number].toText();
    }
    return {};
}

}

// A new login drops the purchase in progress, so that a late reply cannot open a payment page for
// the earlier session.
void ProxyRMBBuy::onRegister()
{
    Notice::getInstance().AddListener(
        ModuleName::shell, ShellEventType::RelogGame, handler(this, &ProxyRMBBuy::endPurchase));
}

void ProxyRMBBuy::release() { endPurchase(); }

void ProxyRMBBuy::Pay(const std::string& product, int count)
{
    if (purchase)
        return;
    purchase = make<Purchase>();
    purchase->product = product;
    purchase->count = count;
    askNextServerList();
}

// Also the failure handler of its own request. `nextList` moves on before the request is sent, so
// a failed load or a list without the server leads to the next one; with two lists, the third call
// gives up.
void ProxyRMBBuy::askNextServerList()
{
    const auto lists = ConstInfo::getInstance().realmArr();
    if (purchase->nextList >= lists.size()) {
        fail(std::string("获取服务器信息失败。") + payAgain);
        AddStatistics(noServerNameStatistic);
        return;
    }
    ShowLoadingTip();
    LoadURL(make<WebRequest>(lists[purchase->nextList++].toText()), CNetItem::TYPE_TEXT,
        duringPurchase(&ProxyRMBBuy::onServerList), duringPurchase(&ProxyRMBBuy::askNextServerList));
}

void ProxyRMBBuy::onServerList(const Value& text, const Ref<WebRequest>&)
{
    const auto code = ConstInfo::getInstance().SetSelectServer["servercode"];
    if (const auto name = serverNameIn(BaseFun::JSONDecode(text.toText()), code))
        askTradeId(*name);
    else
        askNextServerList();
}

void ProxyRMBBuy::askTradeId(const std::string& serverName)
{
    const auto& settings = ConstInfo::getInstance();
    const auto& server = settings.SetSelectServer;
    const auto fields = record({ { "propsid", purchase->product }, { "num", purchase->count }, { "uid", settings.uid },
        { "downServerUrl", escapedUri(server["domainURL"].toText() + "sendmoney.php") },
        { "serverID", server["serverID"] }, { "serverName", escapedUri(serverName) },
        { "kivsource", settings.GET_Source() } });
    // The limit covers the wait for the trade id, not the search through the lists. If the
    // purchase ends earlier, the timer's handler does nothing.
    app().clock.after(tradeIdTimeOut, duringPurchase(&ProxyRMBBuy::onTimeOut));
    LoadURL(make<WebRequest>(settings.edition["payHost"].toText() + "/zopay/trade.php", "GET", fields),
        CNetItem::TYPE_TEXT, duringPurchase(&ProxyRMBBuy::onTradeId), duringPurchase(&ProxyRMBBuy::onNoTradeId));
}

void ProxyRMBBuy::onTradeId(const Value& text, const Ref<WebRequest>&)
{
    if (text.toText().empty()) {
        onNoTradeId();
        return;
    }
    if (!openPayment(text.toText())) {
        fail(payAgain);
        return;
    }
    // The answer's handler is not bound to the purchase, because the purchase ends right below,
    // before the player can answer.
    AddMsg("主公，请前往新的页面完成支付，若支付出现问题，请点击下面联系客服的按钮，祝您游戏愉快。",
        { .btns = { "支付完成", "联系客服" }, .onAnswer = handler(this, &ProxyRMBBuy::chargeOK) });
    endPurchase();
}

void ProxyRMBBuy::onNoTradeId() { fail(std::string("获取订单号失败。") + payAgain); }

void ProxyRMBBuy::onTimeOut() { fail(LanguageInfo::text("shell_load_php_error")); }

bool ProxyRMBBuy::openPayment(const std::string& tradeId)
{
    const auto row = propRow(purchase->product);
    // A nonzero `oldPrice` is charged in preference to `price`.
    const double amount = row["oldPrice"].toNumber() != 0 ? row["oldPrice"].toNumber() : row["price"].toNumber();
    const auto channel = NativeExtension::find(ChannelSdk::className);
    // The negated comparison also refuses an amount that is not a number, which `amount <= 0`
    // would let through.
    if (!channel || !(amount > 0))
        return false;
    payment = channel;
    channel->addEventListener(ChannelSdk::callBack, handler(this, &ProxyRMBBuy::onChannelEvent));
    const auto& settings = ConstInfo::getInstance();
    bool isOpened = false;
    attempt([&] {
        channel->call(
            ChannelSdk::pay, { false, amount, settings.edition["channelIDs"][2], settings.uid, "", "", tradeId });
        // Reached only if the call returns, so a call that throws leaves the result false.
        isOpened = true;
    });
    return isOpened;
}

void ProxyRMBBuy::onChannelEvent(Event& event)
{
    logLine("the channel's payment reports " + event.data["type"].toText() + ' ' + event.data["code"].toText());
}

void ProxyRMBBuy::chargeOK(const MsgAnswer& answer)
{
    // Button 1 is the second one, which opens a mail to the game master. An answer of -1 does
    // nothing; the first button issues an update for the player's ingots.
    if (answer.button == 1)
        ShowSendEmail(LanguageInfo::text("default_gm_name"), ConstInfo::GM_UID);
    else if (answer.button != -1)
        ReturnAct(list({ "refobj|0.userMoney" }));
}

void ProxyRMBBuy::fail(const std::string& message)
{
    endPurchase();
    AddMsg(message);
}

void ProxyRMBBuy::endPurchase()
{
    purchase = nullptr;
    HideLoadingTip();
}

}
