#pragma once

#include "CSelectUID.h"

#include "module/useraccount/ServerList.h"
#include "toolkit/button.h"

namespace game {

class AccountForm;
class AccountPage;
class ServerPage;

/** The login screen. It shows its pages one at a time in a common frame. */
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
    /** True if the chosen server is under repair. Then it shows a message, and may open the server list. */
    bool isRefused();
    /** False when no server is chosen, or it is under repair. */
    bool UserLogin(
        const std::string& uid, const std::string& account = "", const std::string& password = "", bool savepwd = true);

    // The frame around every page.
    static TextFormat titleFormat();
    static TextFormat labelFormat();
    /** Centres the frame on the stage. A width or height of 0 keeps the current one. */
    void SetWindow(const std::string& title = "", double width = 0, double height = 0, bool withTip = false);
    void SetTitle(const std::string& text);
    Rectangle window() const;
    /** The callback is called at most once. */
    void ShowCloseButton(const Handler<>& callBack = {});
    void HideCloseButton();
    Ref<TextField> CreateStaticLabel(const std::string& htmlText, const TextFormat& format = labelFormat()) const;

    const Ref<ServerList> servers;
    // Null while the screen is closed.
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
    bool isChosenAccount = false; // of the last login, which the game can't repeat by itself
    Value reply; // the login reply: parallel lists uid, session and newuser
    Ref<CSelectUID> viewSltUID;
};

}
