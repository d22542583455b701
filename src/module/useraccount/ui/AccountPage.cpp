/*
 * Lets the player log in with a saved or typed account, and carries out the login with the
 * channel's account. The page is built when it is first shown with a server selected; choosing an
 * entry in the combo box then fills in its password. `login` checks the input through
 * `AccountForm` and hands it to the screen. The channel's path starts at `GetCurAccount` and,
 * depending on the answer, queries the server, opens this page or logs in at once. Both paths
 * depend on the server selected in `servers`, which the page shares with the screen.
 */
#include "AccountPage.h"

#include "AccountForm.h"
#include "CUserAccount.h"
#include "ServerPage.h"

#include "app/ConstInfo.h"
#include "app/DoubleTapGuard.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "module/useraccount/AccountManager.h"
#include "module/useraccount/constInfo/UserAccountNames.h"
#include "module/useraccount/rules/AccountRules.h"
#include "runtime/core/App.h"
#include "runtime/files/Credentials.h"
#include "services/Cookie.h"
#include "services/Drawing.h"
#include "services/Envelope.h"
#include "services/PlatformAPI.h"
#include "services/Utilities.h"
#include "toolkit/button.h"
#include "toolkit/placed.h"

#include <set>

namespace game {

namespace {

// Stands in the uid of the last list entry, which clears the history instead of naming a user.
// `OnSelectAccount` recognizes the entry by it.
constexpr auto clearHistoryID = "-1";
constexpr Point windowSize { 640, 420 };
// Positions in the window.
constexpr double pageLabelX = 60;
constexpr double pageInputX = 180;
constexpr double accountY = 98;
constexpr double passwordY = 150;
constexpr double saveY = 200;
constexpr double serverY = 258;
constexpr double buttonY = 342;
constexpr double labelGap = 10;

Cookie& store() { return Cookie::getInstance(); }

/** The user who played last on the last used server; null if he is not saved. */
Value lastUser()
{
    const auto server = store().rootCookie["lastServerID"];
    return store().getUserItem(server, store().GetLastUserID(server), "", false);
}

}

// Takes the server list from the screen, which must therefore exist already. The page listens from
// now on, even before its controls are built, which is why `showCurrentServer` tests `current`.
AccountPage::AccountPage(CUserAccount& screen)
    : screen(screen)
    , servers(*screen.servers)
{
    servers.onSelect.add(handler(this, &AccountPage::showCurrentServer));
}

void AccountPage::ShowSelectAccount()
{
    screen.SetWindow(LanguageInfo::text("useraccount_title_login2"), windowSize.x, windowSize.y);
    x = screen.window().x;
    y = screen.window().y;
    // A null `accounts` means that the page is not built yet. Without a selected server the
    // building waits for a later call.
    if (!accounts && servers.serverSelected)
        InitSelectAccount();
    showCurrentServer();
    screen.add(Ref<Sprite>(this));
    screen.ShowCloseButton(handler(this, &AccountPage::goBack));
}

void AccountPage::HideSelectAccount()
{
    removeFromParent();
    screen.HideCloseButton();
}

void AccountPage::goBack()
{
    HideSelectAccount();
    screen.ShowLogin();
}

// Builds the controls once. The password field has to exist before an account is selected, since
// the selection writes into it.
void AccountPage::InitSelectAccount()
{
    const auto addLabel = [&](const char* key, double at) {
        add(placed(screen.CreateStaticLabel(LanguageInfo::text(key)), { pageLabelX, at }));
    };
    addLabel("useraccount_label_account", accountY - 2);
    addLabel("useraccount_label_pwd", passwordY - 2);
    password = buildPassword({ pageInputX, passwordY });
    buildSaveTick({ pageInputX, saveY });
    buildCurrentServer();
    buildButtons();

    accounts = make<CCombox>(AccountRules::ACCOUNTRESTRICT, AccountRules::ACCOUNTMAX);
    accounts->x = pageInputX;
    accounts->y = accountY;
    accounts->onSelect.add(handler(this, &AccountPage::OnSelectAccount));
    add(accounts); // added last, so that its list covers the other controls
    fillList();
    // Comes last, because it needs the filled list and the connected handler: selecting calls
    // `OnSelectAccount`, which fills in the password.
    selectLastUser();
}

Ref<InputField> AccountPage::buildPassword(Point at)
{
    const auto back = placed(BaseFun::GetObjByClassName("CComboxMov_TextBack"), at);
    add(back);
    const auto field = make<InputField>();
    field->format = { ConstInfo::font_Tahoma.fontName, 28 };
    field->password = true;
    field->allowedLetters = AccountRules::PASSWORDRESTRICT;
    field->maximumLength = AccountRules::PASSWORDMAX;
    field->setWidth(260);
    field->setHeight(30);
    // Uses the text offset of the combo box, so that the password lines up with the account name
    // above it.
    field->x = at.x + CCombox::textPosition.x;
    field->y = at.y + CCombox::textPosition.y;
    PlatformAPI::getInstance().inputListenerHandler(field);
    add(field);

    auto format = CUserAccount::labelFormat();
    format.size = 20;
    format.underline = true;
    const auto forgotten = screen.CreateStaticLabel(LanguageInfo::text("useraccount_label_forgetpwd"), format);
    // Makes the label react to taps and look like a link.
    forgotten->mouseEnabled = forgotten->useHandCursor = true;
    forgotten->x = at.x + back->width() + 12;
    forgotten->y = at.y + 4;
    forgotten->onTap.add(handler(this, &AccountPage::tellForgotten));
    add(forgotten);
    return field;
}

// Taps go to the box, as the tick lying over it ignores them. The visibility of the tick is the
// setting itself, and `login` reads it from there.
void AccountPage::buildSaveTick(Point at)
{
    const auto box = placed(BaseFun::GetObjByClassName("CPublic_bk_hook"), at);
    box->onTap.add(handler(this, &AccountPage::toggleTick));
    add(box);
    tick = BaseFun::GetObjByClassName("CPublic_hook");
    tick->mouseEnabled = false;
    tick->x = at.x;
    tick->y = at.y - 4;
    add(tick);
    const auto label = screen.CreateStaticLabel(LanguageInfo::text("useraccount_label_savepwd"));
    add(placed(label, { at.x + box->width() + labelGap, at.y }));
}

void AccountPage::buildCurrentServer()
{
    const auto label = screen.CreateStaticLabel(LanguageInfo::text("useraccount_label_nowserver"));
    current = makeServerButton();
    // Centres the label and the button as one group. With widths of 100 and 200 and the gap of 10,
    // 330 remains, so the label starts at 165 and the button at 275, which leaves 165 on the
    // right.
    label->x = half(windowSize.x - label->width() - labelGap - current->width());
    label->y = serverY + 2;
    add(label);
    current->x = label->x + label->width() + labelGap;
    current->y = serverY;
    current->onTap.add(handler(this, &AccountPage::showServers));
    add(current);
}

void AccountPage::buildButtons()
{
    // Places a button by its centre, so that translated labels of different widths keep the pair
    // balanced around the middle of the window.
    const auto addButton = [&](const char* key, double center, void (AccountPage::*onTap)()) {
        const auto next = make<button>();
        next->setLabel(LanguageInfo::text(key));
        next->x = center - half(next->width());
        next->y = buttonY;
        next->onTap.add(handler(this, onTap));
        add(next);
    };
    addButton("useraccount_button_login2", windowSize.x / 2 - 100, &AccountPage::login);
    addButton("useraccount_button_register", windowSize.x / 2 + 100, &AccountPage::registerNew);
}

// Collects the saved users that have an account name, in their stored order. Guests are left out,
// and of several records with the same name or uid the first one wins.
void AccountPage::fillList()
{
    std::set<std::string> names, ids;
    const auto users = store().rootCookie["user"].items();
    for (const auto& user : users) {
        const auto account = user["account"].toText(), uid = user["uid"].toText();
        if (account.empty())
            continue;
        // The limit counts accounts only, so the entry that clears the history may come on top of
        // it.
        if (accountList.size() == CCombox::Max_Item_Num)
            break;
        if (uid.empty() || names.contains(account) || ids.contains(uid))
            continue;
        names.insert(account);
        ids.insert(uid);
        accountList.push_back(record({ { "uid", uid }, { "account", account }, { "label", account },
            { "password", rt::Credentials::read(account) } }));
    }
    // The entry is offered as soon as any user is saved, even if they are all guests and no
    // account is listed.
    if (!users.empty())
        accountList.push_back(
            record({ { "uid", clearHistoryID }, { "label", LanguageInfo::text("useraccount_clearHistory") } }));
    // Each entry has a label, so `CCombox::AddItem` takes them all and its indexes match those of
    // `accountList`. `OnSelectAccount` relies on this.
    for (const auto& item : accountList)
        accounts->AddItem(item);
}

void AccountPage::selectLastUser()
{
    const auto account = lastUser()["account"];
    // Without a last account, as after a guest's game, the first entry with an account is taken.
    // The entry that clears the history has no such field and is passed over.
    const auto isWanted = [&](const Value& item) { return account ? item["account"] == account : item.has("account"); };
    const auto found = std::find_if(accountList.begin(), accountList.end(), isWanted);
    if (found != accountList.end())
        accounts->setSelected(static_cast<int>(found - accountList.begin()));
}

// Runs after a choice in the list and also when typing changes the matching entry. A name that is
// not in the list gives index -1 and an empty item, so the password of the previous account does
// not stay in the field.
void AccountPage::OnSelectAccount()
{
    const int index = accounts->selected();
    const auto item = index < 0 ? Value() : accountList[index];
    if (item["uid"] == clearHistoryID)
        clearHistory();
    else
        password->setText(item["password"].toText());
}

void AccountPage::clearHistory()
{
    // Empties `accountList` first and then takes the same entries out of the combo box, which
    // keeps the two lists in step.
    for (const auto& item : std::exchange(accountList, {}))
        accounts->RemoveItem(item);
    store().reload();
    store().forgetPasswords();
    const auto root = store().rootCookie.otherwise(record());
    root.set("user", list());
    for (const auto* key : { "serverid", "lastAccount", "lastSltUID" })
        root.set(key, "");
    root.erase("serverLastUserID");
    store().setAutomaticStart(false);
    // Removing entries does not reset the selection of the combo box. This does, and through
    // `OnSelectAccount` it clears the password field too.
    accounts->setSelected(-1);
}

void AccountPage::toggleTick()
{
    single<DoubleTapGuard>().skipSecondTap(); // it would undo this
    tick->visible = !tick->visible;
}

void AccountPage::login()
{
    // There is no second password field here, so the password is passed twice and the comparison
    // always succeeds. The length and address rules still apply.
    if (screen.form->CheckAccountAndPassword(accounts->text(), password->text(), password->text())
        == AccountForm::valid)
        screen.UserLogin("", accounts->text(), password->text(), tick->visible);
}

// Goes straight to the registration if there is no last user or he has an account. A guest is
// warned first, and the registration then depends on the order that the message carries.
void AccountPage::registerNew()
{
    const auto user = lastUser();
    if (!user || user["account"]) {
        ShowRegister();
        return;
    }
    // The last user is a guest, who would lose his lord by registering anew.
    AddMsg(LanguageInfo::text("useraccount_msg_warning"),
        { .callBackEvtType = UserAccountEventType::UserAccountOrder,
            .callBackModuleName = ModuleName::useraccount,
            .options
            = { LanguageInfo::text("useraccount_msg_options1"), LanguageInfo::text("useraccount_msg_options2") },
            .paramArr = list({ record({ { "type", UserAccountEventType::ShOWREGISTER } }) }) });
}

// Cancelling the form brings the player back here, because `ShowSelectAccount` is passed as its
// closing handler.
void AccountPage::ShowRegister()
{
    HideSelectAccount();
    screen.form->ShowModifyAccount("", handler(this, &AccountPage::ShowSelectAccount));
}

void AccountPage::tellForgotten() { AddMsg(LanguageInfo::text("useraccount_msg_forgetpwdStr")); }

void AccountPage::showServers()
{
    if (!servers.serverSelected)
        return;
    HideSelectAccount();
    screen.serverPage->ShowSelectServer();
}

void AccountPage::showCurrentServer()
{
    if (current)
        showServer(*current, servers.serverSelected);
}

// Looks the user up under the first id of the selected server. An empty result also stands for an
// empty uid or no selected server, so callers can test it directly.
Value AccountPage::GetAccount(const std::string& uid) const
{
    if (!servers.serverSelected || uid.empty())
        return {};
    return store().getUserItem(servers.serverSelected->serverID.front(), uid);
}

// Starts a request to the channel unless one is pending. The answer arrives in
// `GetAccountCallBack`.
void AccountPage::GetCurAccount()
{
    if (isAccount)
        return;
    // Set before the request, since the callback clears it. If the answer came at once, setting it
    // afterwards would leave it standing.
    isAccount = AccountManager::isAccount();
    AccountManager::getInstance().GetAccount(handler(this, &AccountPage::GetAccountCallBack));
}

void AccountPage::GetAccountCallBack(const Value& answer)
{
    isAccount = false;
    if (!servers.serverSelected)
        return;
    if (!answer["suc"]) {
        AddMsg(LanguageInfo::text("useraccount_msg_errgetAccount"));
        return;
    }
    // Kept for `QueryAccount` and its handlers, which run later, and for `isChosen`, which
    // compares names with it.
    curUserData = answer;
    // An account with a password is first looked up on the server. An account without one opens
    // this page so that the player can log in by hand. With neither, the uid alone is used to log
    // in.
    if (answer["account"] && answer["pwd"]) {
        QueryAccount();
    } else if (answer["account"]) {
        screen.HideLogin();
        ShowSelectAccount();
    } else {
        screen.UserLogin(answer["uid"].toText());
    }
}

// Asks reg.php about the name without sending a password. The reply decides between logging in and
// registering.
void AccountPage::QueryAccount()
{
    if (screen.isRefused())
        return;
    ShowLoadingTip();
    LoadURL(
        make<WebRequest>(servers.serverSelected->address() + "reg.php" + BaseFun::randomKey(), "POST",
            record({ { "username", curUserData["account"] }, { "source", ConstInfo::getInstance().GET_Source() } })),
        CNetItem::TYPE_TEXT, handler(this, &AccountPage::QueryAccountOk), handler(this, &AccountPage::QueryAccountErr));
}

void AccountPage::QueryAccountOk(const Value& text, const Ref<WebRequest>&)
{
    HideLoadingTip();
    const auto reply = BaseFun::PhpInfoDecode(text.toText());
    const auto server = reply["serverID"].toText();
    // The server named in the reply is selected before the login or registration below, so that
    // both go to it. A server that the player picked himself is kept.
    if (!isUserSltServer && servers.IsServerInList(server))
        servers.SetSelectServer(server);
    const auto account = curUserData["account"].toText(), secret = curUserData["pwd"].toText();
    // An "err" or an unreadable reply leads to a login with the channel's data, and any other
    // reply to a registration.
    if (!reply || reply["reg"] == "err")
        screen.UserLogin("", account, secret);
    else if (!screen.isRefused()) // the reply may have named another server
        screen.form->RegisterAccount(account, secret);
}

void AccountPage::QueryAccountErr()
{
    HideLoadingTip();
    // Repeats the query as long as there is another line to try. The address is read afresh on
    // each attempt. When the lines run out, the server list is refreshed and the player is told.
    if (servers.serverSelected->tryNextLine())
        return QueryAccount();
    servers.refresh();
    AddMsg(LanguageInfo::text("useraccount_msg_errnet"));
}

}
