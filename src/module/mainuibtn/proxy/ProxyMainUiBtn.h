#pragma once

#include "app/CProxy.h"

namespace game {

/** Knows how much of the mail the player has seen, and redeems invitation codes. */
class ProxyMainUiBtn final : public CProxy {
public:
    void onRegister() override;

    void UseActivationCode(const std::string& code);
    /** Remembers it on this device too. */
    void SetSeenMails(int count);

private:
    void onMailCount();
    void onLoginEnd();
};

}
