#pragma once

#include "app/CProxy.h"
#include "app/NoticeEvent.h"

namespace game {

/** Interface for purchases with real money, which differ between editions. */
class IProxyRMBBuy {
public:
    virtual ~IProxyRMBBuy() = default;

    virtual void Pay(const std::string& product, int count = 1) = 0;
    virtual void restoreTransactions() = 0;
    virtual void restoreVerification() = 0;
    virtual void release() = 0;
};

/**
 * Pays through the channel's SDK: looks up the server's name, fetches a trade id, and opens the payment page. Only the
 * server learns whether the player has paid.
 */
class ProxyRMBBuy final : public CProxy, public IProxyRMBBuy {
public:
    void onRegister() override;

    /** Does nothing while another purchase is in progress. */
    void Pay(const std::string& product, int count = 1) override;
    void restoreTransactions() override { }
    void restoreVerification() override { }
    void release() override;

private:
    struct Purchase final : Object {
        std::string product;
        int count = 1;
        std::size_t nextList = 0;
    };

    /** A handler that does nothing once the current purchase has ended. */
    template <class Method> auto duringPurchase(Method method)
    {
        auto bound = handler(this, method);
        bound.condition = purchase.get();
        return bound;
    }

    void askNextServerList();
    void onServerList(const Value& text, const Ref<WebRequest>&);
    void askTradeId(const std::string& serverName);
    void onTradeId(const Value& text, const Ref<WebRequest>&);
    void onNoTradeId();
    void onTimeOut();
    bool openPayment(const std::string& tradeId);
    void onChannelEvent(Event& event);
    void chargeOK(const MsgAnswer& answer);
    void fail(const std::string& message);
    void endPurchase();

    Ref<Purchase> purchase;
    Ref<EventDispatcher> payment; // keeps the channel's object alive, as its page may still be open
};

}
