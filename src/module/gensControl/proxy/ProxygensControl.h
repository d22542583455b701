/*
 * Asks the server to switch the protection of the player's generals; the request names no wanted
 * state, and the reply goes to takeReply.
 */
#pragma once

#include "app/BusinessType.h"
#include "app/CProxy.h"

namespace game {

class ProxygensControl final : public CProxy {
public:
    /** Toggles the protection of the player's generals. */
    void LoadPHP()
    {
        send(BusinessType::SwitchGenProtection, record(),
            { .once = true, .handOn = Sending::HandOn::nothing, .onOk = handler(this, &ProxygensControl::onSwitched) });
    }

private:
    void onSwitched(const Value& reply) { takeReply(reply); }
};

}
