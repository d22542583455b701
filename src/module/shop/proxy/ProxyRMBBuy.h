#pragma once

#include "app/CProxy.h"
#include "app/NoticeEvent.h"

namespace game {

/** How an edition sells goods for real money. */
class IProxyRMBBuy {
public:
    virtual ~IProxyRMBBuy() = default;

    virtual void Pay(const std::string& product, int count = 1) = 0;
    virtual void restoreTransactions() = 0;
    virtual void restoreVerification() = 0;
    virtual void release() = 0;
};

/**
 * Pays through the channel: finds the server's name, gets a trade id, and opens the channel's payment. Whether the
 * player paid is known only to the server.
 */
class ProxyRMBBuy final : public CProxy, public IProxyRMBBuy {
public:
    void onRegister() override;

    /** Does nothing while another purchase is on its way. */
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

    /** Nothing arrives once the purchase is over. */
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
    void chargeOK(const NoticeEvent& answer);
    void fail(const std::string& message);
    void endPurchase();

    Ref<Purchase> purchase;
    Ref<EventDispatcher> payment; // the channel's object lives on, as its page may still be open
};

}
