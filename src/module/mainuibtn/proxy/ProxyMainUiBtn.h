#pragma once

#include "app/CProxy.h"

namespace game {

/** Keeps count of the mails that the player has seen, and redeems invitation codes. */
class ProxyMainUiBtn final : public CProxy {
public:
    void onRegister() override;

    void UseActivationCode(const std::string& code);
    /** Also saves the count on this device. */
    void SetSeenMails(int count);

private:
    void onMailCount();
    void onLoginEnd();
};

}
