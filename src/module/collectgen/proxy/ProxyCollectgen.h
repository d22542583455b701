#pragma once

#include "app/CProxy.h"

namespace game {

class ProxyCollectgen final : public CProxy {
public:
    /** An own general goes by the key of his record, any other by the id of his configuration. */
    void Collectgen(const std::string& gid);

private:
    void LoadPhpOk(const Value& reply);
};

}
