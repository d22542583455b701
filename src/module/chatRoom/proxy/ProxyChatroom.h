#pragma once

#include "app/CProxy.h"

namespace game {

constexpr auto ChatroomProxyName = "proxychatroom";

class ProxyChatroom final : public CProxy {
public:
    /** Mode 0 follows the player, 1 stops following. */
    void AddAttention(const std::string& uid, int mode = 0);

private:
    void onReply(const Value& reply);
    void onFailure() { HideLoadingTip(); }
};

}
