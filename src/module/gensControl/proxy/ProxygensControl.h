#pragma once

#include "app/CProxy.h"

namespace game {

class ProxygensControl final : public CProxy {
public:
    /** Switches the protection of the player's generals over. */
    void LoadPHP()
    {
        send(protectionRequest, record(),
            { .once = true,
                .handOn = Sending::HandOn::nothing,
                .onOk = handler(this, &ProxygensControl::onSwitched),
                .unreadableText = "",
                .lostText = "" });
    }

private:
    static constexpr int protectionRequest = 3006;

    void onSwitched(const Value& reply) { takeReply(reply); }
};

}
