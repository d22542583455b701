#pragma once

#include "app/BasePatterns.h"
#include "services/NativeExtension.h"

namespace game {

/** Wraps the account SDK of the channel, the platform on which the game is published. */
class AccountManager final : public BasePatterns {
public:
    /** Called with a record whose `suc` says whether the call has succeeded. */
    using CallBack = Handler<const Value&>;

    static AccountManager& getInstance() { return single<AccountManager>(); }

    // How this edition logs in.
    static bool isShowMyAccount(); // the player sees and chooses his accounts
    static bool isInitSDK(); // the SDK is started before the splash
    static bool isAccount(); // the channel provides the player's account

    /** Calls back with { suc, msg }. Doesn't call back if the SDK is ready already. */
    void initSDK(const CallBack& callBack);
    bool isReady() const { return isInit; }
    /** Logs the player in at the channel. Calls back with { suc, account, pwd }; the first time only with { suc }. */
    void GetAccount(const CallBack& callBack, const Value& server = {});

    void EnterUserCenter();
    void EnterForumCenter();
    void ExpandInterface() { }
    void showFloatButton(double x, double y);
    void hideFloatButton();

private:
    Value call(const char* function, const std::vector<Value>& arguments = {});
    void onEvent(Event& event);
    void onInit(bool isDone);
    void onLoginClosed();
    void restart();

    void answerLoggedIn();
    void answerFailed();
    void answer(const Value& result);
    void loadChannelAccount();
    void onChannelAccount(const Value& text, const Ref<WebRequest>&);
    static std::string MakePassword(const std::string& account);

    OnlyOne<AccountManager> onlyOne { "AccountManager is singleton!" };
    Ref<NativeExtension> sdk;
    int step = 0; // 0 until the first login at the channel is done
    bool isInit = false;
    bool isLogin = false;
    bool isShowFF = false;
    CallBack CallBackFun;
    CallBack initCallBack;
};

}
