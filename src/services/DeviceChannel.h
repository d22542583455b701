#pragma once

#include "NativeExtension.h"

namespace game {

/** The substitute for a channel's SDK: it logs in whoever has the device. */
class DeviceChannel final : public NativeExtension {
public:
    Value call(const std::string& function, const std::vector<Value>& arguments) override;

private:
    void logIn();
    static void openPaymentPage(const std::string& tradeId);
    static void showAccount();
    void tell(const char* type, int code);
    /**
     * As secret as a password: it opens the player's account. Empty until it has been read or saved, because an account
     * that the next start doesn't know would be lost.
     */
    const std::string& deviceID();

    std::string id; // once known, it lasts as long as the game runs
};

}
