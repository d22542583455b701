#pragma once

#include "app/BasePatterns.h"
#include "services/NativeExtension.h"

namespace game {

/** The way to the accounts of the channel that the game is published on. */
class AccountManager final : public BasePatterns {
public:
    /** Gets { suc } and what else belongs to the answer. */
    using CallBack = Handler<const Value&>;

    static AccountManager& getInstance() { return single<AccountManager>(); }

    // How this edition logs in.
    static bool isShowMyAccount(); // the player sees and chooses his accounts
    static bool isInitSDK(); // the channel comes before everything else
    static bool isAccount(); // the channel knows the player's account

    /** Brings { suc, msg }; nothing when the channel is ready already. */
    void initSDK(const CallBack& callBack);
    bool isReady() const { return isInit; }
    /** Has the player log in at the channel. Brings { suc, account, pwd }; for the first time without an account. */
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
    int step = 0; // 0 until the player was found logged in for the first time
    bool isInit = false;
    bool isLogin = false;
    bool isShowFF = false;
    CallBack CallBackFun;
    CallBack initCallBack;
};

}
