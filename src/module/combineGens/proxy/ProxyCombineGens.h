#pragma once

#include "app/CProxy.h"

namespace game {

class ProxyCombineGens final : public CProxy {
public:
    void genSelected(const Value& answer);
    /** The screen is notified of the outcome before the reply's updates are merged. */
    void combineGens(const Value& order);

private:
    void onOutcome(const Value& reply);
    void onNoOutcome() { onOutcome(record({ { "msg", "err" } })); }
};

}
