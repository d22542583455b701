#pragma once

#include "CCombox.h"
#include "CUniversalButton.h"

#include "app/BasePatterns.h"
#include "module/useraccount/ServerList.h"

namespace game {

class CUserAccount;

/** The accounts that are known on this device, and the way from one of them into the game. */
class AccountPage final : public BasePatterns {
public:
    explicit AccountPage(CUserAccount& screen);

    void ShowSelectAccount();
    void HideSelectAccount();
    void ShowRegister();
    /** What is stored of a user of the chosen server; nothing when there is none. */
    Value GetAccount(const std::string& uid) const;

    /** Starts the game with the account that the channel knows, after registering it if need be. */
    void GetCurAccount();
    void forgetPendingAccount() { isAccount = false; }

    bool isUserSltServer = false; // the player has picked the server himself

private:
    void InitSelectAccount();
    void fillList();
    Ref<InputField> buildPassword(Point at);
    void buildSaveTick(Point at);
    void buildCurrentServer();
    void buildButtons();
    void selectLastUser();

    void OnSelectAccount();
    void clearHistory();
    void toggleTick() { tick->visible = !tick->visible; }
    void login();
    void registerNew();
    void tellForgotten();
    void showServers();
    void goBack();
    void showCurrentServer();

    void GetAccountCallBack(const Value& answer);
    void QueryAccount();
    void QueryAccountOk(const Value& text, const Ref<WebRequest>&);
    void QueryAccountErr();

    CUserAccount& screen;
    ServerList& servers;
    std::vector<Value> accountList; // uid, account, password and label
    Ref<CCombox> accounts; // none before the page is built
    Ref<InputField> password;
    Ref<DisplayObject> tick;
    Ref<CUniversalButton> current;
    bool isAccount = false; // the channel is asked
    Value curUserData; // what it has answered
};

}
