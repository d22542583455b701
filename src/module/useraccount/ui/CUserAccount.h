#pragma once

#include "CSelectUID.h"

#include "module/useraccount/ServerList.h"
#include "toolkit/button.h"

namespace game {

class AccountForm;
class AccountPage;
class ServerPage;

/** Leads the player into the game: one page at a time in a common frame. */
class CUserAccount final : public CUi {
public:
    static CUserAccount& getInstance() { return single<CUserAccount>(); }

    CUserAccount();
    ~CUserAccount() override;

    void init() override;
    void release() override;
    void refresh() override;

    void ShowLogin();
    void HideLogin();
    void ShowSelectAccount();
    void ShowRegister();
    void OnClickStartGame();
    /** Tells the player when nobody can play at the chosen server, and lets him choose another. */
    bool isRefused();
    /** False when no server is chosen, or nobody can play there. */
    bool UserLogin(
        const std::string& uid, const std::string& account = "", const std::string& password = "", bool savepwd = true);

    // The frame around every page.
    static TextFormat titleFormat();
    static TextFormat labelFormat();
    /** In the middle of the stage. Sizes of 0 stay as they are. */
    void SetWindow(const std::string& title = "", double width = 0, double height = 0, bool withTip = false);
    void SetTitle(const std::string& text);
    Rectangle window() const;
    /** The call comes once. */
    void ShowCloseButton(const Handler<>& callBack = {});
    void HideCloseButton();
    /** Nothing for an empty text. */
    Ref<TextField> CreateStaticLabel(const std::string& htmlText, const TextFormat& format = labelFormat()) const;

    const Ref<ServerList> servers;
    // None while the screen is closed.
    Ref<ServerPage> serverPage;
    Ref<AccountPage> accountPage;
    Ref<AccountForm> form;

private:
    void buildFrame();
    void buildLogin();
    void showTip(bool isShown);
    void onServers();
    void onServersRefreshed();
    void chooseServer();
    void onClose();
    void showAccounts();

    void closeChooser();
    void GetAllUIDBack(const NoticeEvent& notice);
    void GetUIDCallBack(const std::string& uid);

    OnlyOne<CUserAccount> onlyOne { "CUserAccount单例，请使用getInstance获取实例!" };
    Ref<DisplayObject> windowBack, tipBack, titleBack;
    Ref<TextField> title, tip;
    Ref<DisplayObject> closeButton;
    Handler<> closeCallback;
    Ref<Sprite> loginPage;
    Ref<button> myAccount;
    Value reply; // of the server: uid, session and newuser, in the same order
    Ref<CSelectUID> viewSltUID;
};

}
