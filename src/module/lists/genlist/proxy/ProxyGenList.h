#pragma once

#include "app/CProxy.h"

namespace game {

constexpr auto GenListProxyName = "proxygenorder";

class ProxyGenList final : public CProxy {
public:
    void FinishWork(const std::string& general, bool isFinished = false, int acceleration = 0, bool hide = false,
        bool showProgress = true);

private:
    void onReply(const Value& reply);
    void onFailure() { }
};

}
