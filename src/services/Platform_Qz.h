#pragma once

#include "NativeExtension.h"

#include <array>

namespace game {

/** The SDK of the second channel. Without it, operations report "not initialised" or do nothing. */
class Platform_Qz final : public Object {
public:
    static Platform_Qz& getInstance() { return single<Platform_Qz>(); }

    static int APPID();
    static std::string APPKEY();

    static constexpr int CODE_OK = 0;
    static constexpr int CODE_ERR_INIT = 1; // not initialised
    static constexpr int CODE_ERR_LOGINED = 2; // not logged in
    static constexpr int CODE_ERR_BUY = 3; // the SDK refuses the purchase

    static constexpr auto Init_SUCCESS = "init_qz_success";
    static constexpr auto Init_ERROR = "init_qz_error";

    // The SDK's constants for results and orientations; absent without it.
    static Value Login_IS_NORMAL_LOGINED() { return constant(loginEvent, "IS_NORMAL_LOGINED"); }
    static Value Login_IS_GUEST_REGISTERED() { return constant(loginEvent, "IS_GUEST_REGISTERED"); }
    static Value Login_IS_GUEST_LOGINED() { return constant(loginEvent, "IS_GUEST_LOGINED"); }
    static Value Login_USER_CANCEL_LOGINED() { return constant(loginEvent, "USER_CANCEL_LOGINED"); }
    static Value Login_ERROR_HAS_ASSOCIATE() { return constant(loginEvent, "ERROR_HAS_ASSOCIATE"); }
    static Value Login_ERROR_CLIENT_APP_ID_INVALID() { return constant(loginEvent, "ERROR_CLIENT_APP_ID_INVALID"); }
    static Value Login_ERROR_APP_KEY_INVALID() { return constant(loginEvent, "ERROR_APP_KEY_INVALID"); }
    static Value AppPurchase_DEFAULT_ERROR() { return constant(purchaseEvent, "DEFAULT_ERROR"); }
    static Value AppPurchase_NET_WORK_FAIL() { return constant(purchaseEvent, "NET_WORK_FAIL"); }
    static Value AppPurchase_ORDER_SERIAL_SUBMITTED() { return constant(purchaseEvent, "ORDER_SERIAL_SUBMITTED"); }
    static Value AppPurchase_SERVER_RETURN_ERROR() { return constant(purchaseEvent, "SERVER_RETURN_ERROR"); }
    static Value AppPurchase_USER_CANCEL() { return constant(purchaseEvent, "USER_CANCEL"); }
    static Value AppPurchase_SUCCESS_PURCHASE() { return constant(purchaseEvent, "SUCCESS_PURCHASE"); }
    static Value UIDeviceOrientationFaceUp() { return constant(sdk, "UIDeviceOrientationFaceUp"); }
    static Value UIDeviceOrientationFaceDown() { return constant(sdk, "UIDeviceOrientationFaceDown"); }
    static Value UIDeviceOrientationLandscapeLeft() { return constant(sdk, "UIDeviceOrientationLandscapeLeft"); }
    static Value UIDeviceOrientationLandscapeRight() { return constant(sdk, "UIDeviceOrientationLandscapeRight"); }
    static Value UIDeviceOrientationPortrait() { return constant(sdk, "UIDeviceOrientationPortrait"); }
    static Value UIDeviceOrientationPortraitUpsideDown()
    {
        return constant(sdk, "UIDeviceOrientationPortraitUpsideDown");
    }

    Ref<Stage> stage; // none until the platform is ready

    bool isSupported();
    bool isInit() const { return initialised; }
    bool isLogined();

    // Each callback is called once. A later one replaces one that is still waiting.
    using Callback = Handler<const Value&>;

    /** Answers `Init_SUCCESS` or `Init_ERROR`. */
    void Init(int appID, const std::string& appKey, bool debug = true, const Callback& callback = {});
    int Login(const Callback& callback = {});
    /** { type, uin }; the account only with `CODE_OK`. */
    Value GetLoginUin();
    int pay(const std::string& first, const std::string& second, const std::string& third, double fourth, double fifth,
        int sixth, const std::string& seventh, const Callback& callback = {});
    int ShowenterPlatform();
    void Logout();
    void EnterForumCenter() { showPage("EnterForumCenter"); }
    void feedBack() { showPage("feedBack"); }
    void showPause() { showPage("showPause"); }
    void setScreenOrientation(const std::string& orientation);
    void setAutoRotation(bool on = false);

private:
    /** The SDK's classes. It works without the last one. */
    enum Role { sdk, purchaseEvent, updateEvent, invalidPlatformEvent, loginEvent, networkEvent, initEvent, roles };

    static Value constant(Role role, const std::string& name);
    void findClasses();
    /** What every call goes to. */
    Ref<NativeExtension> manager();
    Value ask(const std::string& function, const std::vector<Value>& arguments = {});

    /** Why the player can't use the account now. */
    int accountState();
    void showPage(const char* function);
    void applyOrientation();
    void endInit(bool success);
    void listen(Role role, const char* eventName, const Handler<Event&>& listener);

    void onInit();
    void onLogin(Event& event);
    void onPurchase(Event& event);
    void onInvalidPlatform();

    OnlyOne<Platform_Qz> onlyOne { "Platform_Qz is singleton!" };
    std::array<Ref<NativeExtension>, roles> classes;
    bool initialised = false;
    bool isInitialising = false;
    Callback initCallback;
    Callback loginCallback;
    Callback payCallback;
};

}
