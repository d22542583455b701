#pragma once

#include "CCombox.h"
#include "CUniversalButton.h"

#include "app/BasePatterns.h"
#include "module/useraccount/ServerList.h"

namespace game {

class CUserAccount;

/** The login page for the accounts that are saved on this device. */
class AccountPage final : public BasePatterns {
public:
    explicit AccountPage(CUserAccount& screen);

    void ShowSelectAccount();
    void HideSelectAccount();
    void ShowRegister();
    /** The saved record of a user on the chosen server; false if there is none. */
    Value GetAccount(const std::string& uid) const;

    /** Logs in with the channel's account, after registering it if need be. */
    void GetCurAccount();
    void forgetPendingAccount() { isAccount = false; }
    /** The player has named the account on this page. The game starts by itself only with the channel's. */
    bool isChosen(const std::string& account) const { return accounts && curUserData["account"].toText() != account; }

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
    void toggleTick();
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
    Ref<CCombox> accounts; // null before the page is built
    Ref<InputField> password;
    Ref<DisplayObject> tick;
    Ref<CUniversalButton> current;
    bool isAccount = false; // a request to the channel is pending
    Value curUserData; // the channel's answer
};

}
