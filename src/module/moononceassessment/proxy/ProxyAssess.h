#pragma once

#include "app/CProxy.h"

namespace game {

/** Fetches the assessment's verdict. */
class ProxyAssess final : public CProxy {
public:
    /** Requests the verdict. Its acts are run when the player sees it. */
    void loadAssessInfo();

private:
    void onReply(const Value& reply);
    void postFailure();
};

}
