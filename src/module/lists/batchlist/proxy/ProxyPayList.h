#pragma once

#include "app/CProxy.h"

#include <deque>

namespace game {

/** The generals of the running batch who still wait for their turn. */
class ProxyPayList final : public CProxy {
public:
    static constexpr int OnePayTime = 1000; // the least milliseconds between the starts of two requests

    void onRegister() override;

    void registerPayList(const Value& keys);
    void suspendedPay() { isActive = false; }
    void continuePay() { isActive = true; }

    // Both give null while the batch is suspended, or when nobody is left.
    Value extNextPay();
    Value getAllNextPay();
    /** By the run's own clock, which is never corrected. Nothing before the first general of the first batch. */
    std::optional<double> startPayTime() const { return lastStart; }

private:
    bool beginTurn();

    std::deque<Value> payList;
    bool isActive = false;
    std::optional<double> lastStart;
};

}
