#pragma once

#include "app/CProxy.h"

namespace game {

class ProxyAssess final : public CProxy {
public:
    /** The screen runs the verdict's acts, once it shows the verdict. */
    void loadAssessInfo();

private:
    void takeUpdates(const Value& reply) { ReturnUpData(reply["update"]); }
    void onVerdict(const Value& reply);
};

}
