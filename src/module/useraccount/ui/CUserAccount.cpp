/*
 * Runs the login screen, from choosing a server to storing the session. The frame is built once
 * and kept, while the pages are made in `init` and dropped in `release`. When the server list
 * arrives, `onServers` opens the server page, starts at once or leaves the login page as it is.
 * `UserLogin` sends the login as a notice; the reply reaches `GetAllUIDBack`, which takes a single
 * uid directly or opens the chooser for several. Both ways end in `GetUIDCallBack`, which reads
 * the session from the stored `reply`.
 */
#include "CUserAccount.h"

#include "AccountForm.h"
#include "AccountPage.h"
#include "ServerPage.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "module/useraccount/AccountManager.h"
#include "module/useraccount/constInfo/UserAccountNames.h"
#include "module/useraccount/stateswitch/switchUserAccount.h"
#include "services/Cookie.h"
#include "services/Drawing.h"
#include "toolkit/DisplayUtils.h"
#include "toolkit/MainFont.h"
#include "toolkit/ReturnButton.h"
#include "toolkit/placed.h"

namespace game {

namespace {

constexpr double tipHeight = 35;
constexpr Point scenerySize { 592, 240 }; // the picture behind the login page's buttons
constexpr double sceneryTop = 96;

}

CUserAccount::CUserAccount()
    : servers(make<ServerList>())
{
    // These handlers stay connected while the screen is closed, so each of them checks `isOpen`
    // first.
    servers->onLoaded.add(handler(this, &CUserAccount::onServers));
    servers->onRefreshed.add(handler(this, &CUserAccount::onServersRefreshed));
}

// Defined here because the header only declares the page classes, and here they are complete.
CUserAccount::~CUserAccount() = default;

TextFormat CUserAccount::titleFormat() { return { ConstInfo::font_minijiantie.fontName, 38, 0xFFFFFF }; }
TextFormat CUserAccount::labelFormat() { return mainFormat(28); }

void CUserAccount::init()
{
    // A second call while open would replace the pages and lose their state.
    if (isOpen())
        return;
    CUi::init();
    AddListener(ModuleName::useraccount, UserAccountEventType::SelectUID, whileOpen(&CUserAccount::GetAllUIDBack));
    Cookie::getInstance().init();
    if (const auto trouble = Cookie::getInstance().takeTrouble(); !trouble.empty())
        AddMsg(LanguageInfo::text(trouble));
    // The frame outlives `release`, so a later opening uses it again.
    if (!windowBack)
        buildFrame();
    serverPage = make<ServerPage>(*this);
    accountPage = make<AccountPage>(*this);
    form = make<AccountForm>(*this);

    const auto& wanted = switchUserAccount::getInstance();
    if (wanted.Type == switchUserAccount::LOGIN) {
        // The page is shown before loading starts. The other way round, an early answer could open
        // the server page and `ShowLogin` would then change the frame under it.
        ShowLogin();
        servers->LoadServerList(true);
    } else if (wanted.Type == switchUserAccount::MODIFYPASSWORD) {
        form->ShowModifyAccount(wanted.uid);
    }
}

void CUserAccount::refresh()
{
    if (accountPage)
        accountPage->forgetPendingAccount();
}

void CUserAccount::release()
{
    if (!isOpen())
        return;
    closeChooser();
    HideCloseButton();
    closeCallback = {};
    serverPage->release();
    // `loginPage` is null if `ShowLogin` never ran, as when the screen was opened only to change a
    // password.
    for (const auto& page : std::initializer_list<Ref<DisplayObject>> { form, accountPage, serverPage, loginPage })
        if (page)
            page->removeFromParent();
    form = nullptr;
    accountPage = nullptr;
    serverPage = nullptr;
    loginPage = nullptr;
    Cookie::getInstance().FlushCookie();
    CUi::release();
}

// The order of adding is the order of the layers: window, tip, title, close button. Art and texts
// ignore the mouse, so they don't catch taps.
void CUserAccount::buildFrame()
{
    const auto addArt = [&](const char* name) {
        const auto art = BaseFun::GetObjByClassName(name);
        art->mouseEnabled = false;
        add(art);
        return art;
    };
    const auto addText = [&](const TextFormat& format) {
        const auto text = make<TextField>();
        text->format = format;
        text->mouseEnabled = false;
        add(text);
        return text;
    };
    windowBack = addArt("CPublic_bk_black");
    tipBack = addArt("CMsgLineMov_Back");
    auto tipFormat = labelFormat();
    tipFormat.size = 20;
    tipFormat.color = 0xFFFF00;
    tip = addText(tipFormat);
    titleBack = addArt("CPublic_title_bk");
    title = addText(titleFormat());
    closeButton = returnButton();
    closeButton->visible = false;
    closeButton->onTap.add(handler(this, &CUserAccount::onClose));
    add(closeButton);
}

void CUserAccount::SetWindow(const std::string& text, double width, double height, bool withTip)
{
    if (width > 0)
        windowBack->setWidth(width);
    // The given height includes the tip: 460 with a tip leaves 425 for the window itself. A height
    // of 0 subtracts nothing.
    if (height > 0)
        windowBack->setHeight(height - (withTip ? tipHeight : 0));
    windowBack->x = half(STAGE_WIDTH - windowBack->width());
    windowBack->y = half(STAGE_HEIGHT - windowBack->height());
    // Tip and title are placed relative to the window, so its size and position must be final by
    // now.
    showTip(withTip);
    SetTitle(text);
}

void CUserAccount::showTip(bool isShown)
{
    tip->visible = tipBack->visible = isShown;
    if (!isShown)
        return;
    // The strip stands out by 10 at each side: a window at x 160, 640 wide, gets a strip at 150,
    // 660 wide.
    tipBack->setWidth(windowBack->width() + 20);
    tipBack->x = windowBack->x - 10;
    tipBack->y = windowBack->y + windowBack->height() + 5;
    tip->htmlText = LanguageInfo::text("useraccount_tip_setaccount");
    DisplayUtils::fit(*tip, 5, 4);
    tip->x = tipBack->x + half(tipBack->width() - tip->width());
    tip->y = tipBack->y + half(tipBack->height() - tip->height());
}

void CUserAccount::SetTitle(const std::string& text)
{
    title->htmlText = text;
    // Fitting comes first, because centring needs the width of the new text.
    DisplayUtils::fit(*title, 5, 4);
    titleBack->x = half(STAGE_WIDTH - titleBack->width());
    titleBack->y = windowBack->y + 12;
    title->x = half(STAGE_WIDTH - title->width());
    title->y = titleBack->y + 10;
}

Rectangle CUserAccount::window() const
{
    return { windowBack->x, windowBack->y, windowBack->width(), windowBack->height() };
}

void CUserAccount::ShowCloseButton(const Handler<>& callBack)
{
    closeCallback = callBack;
    closeButton->visible = true;
    // Added again so that the button lies above a page added since.
    add(closeButton);
}

void CUserAccount::HideCloseButton() { closeButton->visible = false; }

void CUserAccount::onClose()
{
    if (!closeCallback)
        return;
    // The callback is taken out and the button hidden before the call. So the callback may itself
    // call `ShowCloseButton`, and its new setting survives.
    const auto callBack = std::exchange(closeCallback, {});
    HideCloseButton();
    callBack();
}

Ref<TextField> CUserAccount::CreateStaticLabel(const std::string& htmlText, const TextFormat& format) const
{
    const auto label = make<TextField>();
    label->format = format;
    label->htmlText = htmlText;
    label->mouseEnabled = false;
    DisplayUtils::fit(*label, 8, 4);
    return label;
}

// Heights here count from the top of the window, because `ShowLogin` moves the page there; x
// positions count from the stage.
void CUserAccount::buildLogin()
{
    loginPage = make<Sprite>();
    loginPage->add(ornament(
        "CLogin_scenery", { double(half(STAGE_WIDTH - scenerySize.x)), sceneryTop, scenerySize.x, scenerySize.y }));
    const auto addButton = [&](const char* key, double y, void (CUserAccount::*onTap)()) {
        const auto next = make<button>();
        next->setLabel(LanguageInfo::text(key));
        next->x = half(STAGE_WIDTH - next->width());
        next->y = y;
        next->onTap.add(handler(this, onTap));
        loginPage->add(next);
        return next;
    };
    addButton("useraccount_button_login", 130, &CUserAccount::OnClickStartGame);
    myAccount = addButton("useraccount_button_myaccount", 210, &CUserAccount::showAccounts);
}

void CUserAccount::ShowLogin()
{
    // The window is set first, since the page takes its `y` from it.
    SetWindow(LanguageInfo::text("useraccount_title_login"), 640, 360);
    if (!loginPage)
        buildLogin();
    loginPage->y = windowBack->y;
    // Asked at every showing, because the page is kept and the answer may have changed.
    myAccount->visible = AccountManager::isShowMyAccount();
    add(loginPage);
}

void CUserAccount::HideLogin()
{
    if (loginPage)
        loginPage->removeFromParent();
}

void CUserAccount::showAccounts()
{
    HideLogin();
    accountPage->ShowSelectAccount();
}

void CUserAccount::ShowSelectAccount()
{
    if (accountPage)
        accountPage->ShowSelectAccount();
}

void CUserAccount::ShowRegister()
{
    if (accountPage)
        accountPage->ShowRegister();
}

void CUserAccount::onServers()
{
    if (!isOpen())
        return;
    serverPage->rebuild();
    // An empty list doesn't count as a missing server; then there is nothing to choose from.
    const bool isMissing = !servers->serverSelected && !servers->serverList.empty();
    if (isMissing)
        AddMsg(LanguageInfo::text("useraccount_msg_missingserver"));
    // The exchange stands first so that it runs every time and clears the wish for the server
    // list, even when a server is missing. Otherwise the list would open again after the next
    // load.
    if (std::exchange(switchUserAccount::getInstance().isSltServer, false) || isMissing)
        chooseServer();
    else if (Cookie::getInstance().rootCookie["noclickenter"].toInt() == 1)
        OnClickStartGame();
}

void CUserAccount::onServersRefreshed()
{
    if (isOpen())
        serverPage->rebuild();
}

void CUserAccount::chooseServer()
{
    accountPage->isUserSltServer = true;
    // Picking a server here leads back to the login page instead of the account selection.
    serverPage->ShowServerListSelect(handler(this, &CUserAccount::ShowLogin));
}

bool CUserAccount::isRefused()
{
    if (!servers->isRefused())
        return false;
    servers->refresh(); // the repair may be over at the next try
    if (isOpen() && !AccountManager::isShowMyAccount()) // otherwise the account page offers the server list
        chooseServer();
    return true;
}

void CUserAccount::OnClickStartGame()
{
    // Also reached from `onServers` without a tap, so a missing server is passed over silently.
    if (isOpen() && servers->serverSelected)
        accountPage->GetCurAccount();
}

bool CUserAccount::UserLogin(
    const std::string& uid, const std::string& account, const std::string& password, bool savepwd)
{
    // The order matters: `isRefused` has side effects and is asked only about a chosen server.
    if (!servers->serverSelected || isRefused())
        return false;
    servers->SaveGlobalSetting();
    // Kept until the reply arrives, where it decides about the automatic start.
    isChosenAccount = accountPage && accountPage->isChosen(account);
    SetNotice(ModuleName::useraccount, UserAccountEventType::UserAccountOrder,
        record({ { "type", UserAccountEventType::LOGIN }, { "uid", uid }, { "account", account },
            { "password", password }, { "savepwd", savepwd ? 1 : 0 } }));
    // True means only that the order was sent; the result comes later as a notice.
    return true;
}

void CUserAccount::GetAllUIDBack(const NoticeEvent& notice)
{
    if (!notice.body)
        return;
    // Stored for `GetUIDCallBack`, which may run much later, after the player has chosen.
    reply = notice.body;
    const auto users = reply["uid"];
    if (!users || !reply["session"])
        return;
    if (users.size() == 1) {
        GetUIDCallBack(users[0].toText());
        return;
    }
    std::vector<std::string> ids;
    for (const auto& user : users.items())
        ids.push_back(user.toText());
    // An older chooser must go first, or it would stay on the screen with its listener once
    // `viewSltUID` is overwritten.
    closeChooser();
    if (ids.empty())
        return;
    // `ids` is not empty here, so the chooser can't call back before `viewSltUID` is set.
    viewSltUID = make<CSelectUID>(ids, whileOpen(&CUserAccount::GetUIDCallBack));
    add(viewSltUID);
}

// Does nothing without a chooser, so callers needn't check.
void CUserAccount::closeChooser()
{
    if (!viewSltUID)
        return;
    viewSltUID->removeFromParent();
    viewSltUID->Release();
    viewSltUID = nullptr;
}

void CUserAccount::GetUIDCallBack(const std::string& uid)
{
    closeChooser();
    const auto users = reply["uid"].items();
    const auto found = std::find(users.begin(), users.end(), Value(uid));
    if (found == users.end())
        return;
    // The lists run in parallel: for uids 7 and 9, choosing 9 gives index 1, and so the second
    // session and the second newuser flag.
    const auto index = found - users.begin();
    auto& settings = ConstInfo::getInstance();
    settings.uid = settings.currentMapUid = uid;
    settings.session = reply["session"][index].toText();
    settings.isNewPlayer = reply["newuser"][index].toInt() != 0;

    // After a login with a chosen account the automatic start is turned off.
    Cookie::getInstance().setAutomaticStart(!isChosenAccount);
    SetNotice(ModuleName::useraccount, UserAccountEventType::UserAccountOrder,
        record({ { "type", UserAccountEventType::StartCheckNewPlayer } }));
}

}
