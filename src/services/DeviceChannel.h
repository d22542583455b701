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
};

}
