#pragma once

#include "app/CProxy.h"

namespace game {

/** Fetches the assessment's verdict. */
class ProxyAssess final : public CProxy {
public:
    /** Requests the verdict. Its acts are run later by the screen, when it shows the verdict. */
    void loadAssessInfo();

private:
    void takeUpdates(const Value& reply) { ReturnUpData(reply["update"]); }
    void onVerdict(const Value& reply);
};

}
