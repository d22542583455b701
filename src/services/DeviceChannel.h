#pragma once

#include "NativeExtension.h"

namespace game {

/** The substitute for a channel's SDK: it logs in whoever has the device. */
class DeviceChannel final : public NativeExtension {
public:
    Value call(const std::string& function, const std::vector<Value>& arguments) override;

private:
    static void openPaymentPage(const std::string& tradeId);
    void tell(const char* type, int code);
    /** As secret as a password: it opens the player's account. Empty while the saved one can't be read. */
    const std::string& deviceID();

    std::string id; // lasts as long as the game runs, even when it can't be saved
};

}
