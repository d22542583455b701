#pragma once

#include "app/CProxy.h"

#include <deque>

namespace game {

/** The queue of the running batch's generals whose requests are not yet sent. */
class ProxyPayList final : public CProxy {
public:
    static constexpr int OnePayTime = 1000; // minimum milliseconds between the starts of two requests

    void onRegister() override;

    void registerPayList(const Value& keys);
    void suspendedPay() { isActive = false; }
    void continuePay() { isActive = true; }

    // Take the next key, or all keys. Both return null if the batch is suspended or the queue is empty.
    Value extNextPay();
    Value getAllNextPay();
    /** When the last request started, by `app().clock`, which is monotonic. Empty before the first request. */
    std::optional<double> startPayTime() const { return lastStart; }

private:
    bool beginTurn();

    std::deque<Value> payList;
    bool isActive = false;
    std::optional<double> lastStart;
};

}
