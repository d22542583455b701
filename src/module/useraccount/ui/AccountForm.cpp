/*
 * Collects an account name and passwords in a form, checks them and posts them to the server.
 * `ShowModifyAccount` builds the rows and buttons at the first showing, then adapts them to the
 * user: the saved account decides the title, the height and whether the old password is asked for.
 * `confirm` runs the check and goes on to `RegisterAccount` for an empty uid, or to
 * `ModifyPassword` for a saved user. The replies arrive later in the `on...` handlers, which hide
 * the loading tip first. Success ends in an order to the user account module, either to log in or
 * to close.
 */
#include "AccountForm.h"

#include "AccountPage.h"
#include "CUserAccount.h"

#include "app/BusinessType.h"
#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "app/ShellNames.h"
#include "module/useraccount/constInfo/UserAccountNames.h"
#include "module/useraccount/rules/AccountRules.h"
#include "runtime/files/Credentials.h"
#include "services/Cookie.h"
#include "services/Drawing.h"
#include "services/Envelope.h"
#include "services/PlatformAPI.h"
#include "services/Utilities.h"
#include "toolkit/Tints.h"

namespace game {

namespace {

constexpr double windowWidth = 640;
constexpr double labelX = 60;
constexpr double inputX = 200;
constexpr int passwordMarkMax = 20; // letters

/** The rule for the tick beside a new password. Unlike `CheckAccountAndPassword`, it rejects underscores. */
bool isPlainPassword(const std::string& text)
{
    // The parameter is an unsigned char because `std::isalnum` is undefined for negative values,
    // which bytes above 127 would give as plain char.
    const auto isPlain = [](unsigned char letter) { return std::isalnum(letter) != 0; };
    return text.size() >= AccountRules::PASSWORDMIN && text.size() <= passwordMarkMax
        && std::all_of(text.begin(), text.end(), isPlain);
}

}

// One entry of the table in `build`. A null hint means that the row gets no text below its field.
struct AccountForm::RowLayout {
    const char* label;
    double y;
    bool isSecret;
    const char* hint;
};

// Binds a reference to `*screen.servers`, so the screen must have its server list before it makes
// this form.
AccountForm::AccountForm(CUserAccount& screen)
    : screen(screen)
    , servers(*screen.servers)
{
}

// Works in three modes. An empty uid finds no record and gives the registration form. A uid whose
// record has no account lets the user name one. A uid with an account locks the name and asks for
// the old password as well.
void AccountForm::ShowModifyAccount(const std::string& user, const Handler<>& whenClosed)
{
    uid = user;
    onClosed = whenClosed;
    // The controls are built once and kept, so whatever depends on the user has to be set again
    // below at each showing.
    if (rows.empty())
        build();
    const auto known = screen.accountPage->GetAccount(uid)["account"].toText();
    const bool changesPassword = !known.empty();
    // The taller window, 435 against 360, makes room for the fourth row with the old password.
    screen.SetWindow(
        LanguageInfo::text(changesPassword ? "useraccount_title_changepwd" : "useraccount_title_protectAccount"),
        windowWidth, changesPassword ? 435 : 360, changesPassword);
    x = screen.window().x;
    y = screen.window().y;

    // An existing account name is shown but cannot be edited, since in that mode only the password
    // changes.
    rows[account].field->editable = !changesPassword;
    if (changesPassword)
        rows[account].field->setText(known);
    rows[oldPassword].holder->visible = changesPassword;
    // The ticks and crosses may still be showing from an earlier use of the form.
    for (const auto& row : rows)
        row.good->visible = row.bad->visible = false;
    buttons[changeUserButton]->visible = !uid.empty();
    // Must come after the visibility of the buttons is set, because the gaps are worked out from
    // the visible ones.
    placeButtons(changesPassword ? 335 : 285);
    screen.add(Ref<Sprite>(this));
}

void AccountForm::build()
{
    // The order must match `RowName`, which is used as the index into `rows`.
    constexpr RowLayout layouts[] {
        { "useraccount_label_account", 92, false, "useraccount_label_email" },
        { "useraccount_label_setpwd", 150, true, "useraccount_label_pwdtip" },
        { "useraccount_label_pwd2", 208, true, nullptr },
        { "useraccount_label_oldpwd", 256, true, nullptr },
    };
    for (const auto& layout : layouts)
        rows.push_back(buildRow(layout));
    // `buildRow` gives each field the limits of a password, so the account row gets its own
    // letters and length here, 32 instead of 16.
    rows[account].field->allowedLetters = AccountRules::ACCOUNTRESTRICT;
    rows[account].field->maximumLength = AccountRules::ACCOUNTMAX;
    rows[account].field->onFocusOut.add(handler(this, &AccountForm::markAccount));
    rows[password].field->onFocusOut.add(handler(this, &AccountForm::markPassword));

    // The order must match `ButtonName`, by which the buttons are looked up.
    buttons = { buildButton("useraccount_button_ok", &AccountForm::confirm),
        buildButton("useraccount_button_changeuser", &AccountForm::changeUser),
        buildButton("useraccount_button_cancel", &AccountForm::cancel) };
    buttons[okButton]->setBackFilters(tint::green());
    buttons[changeUserButton]->setBackFilters(tint::blue());
}

// Puts the label, the field, both signs and the hint into one holder, so that hiding the holder
// hides the whole row, as is done for the old password.
AccountForm::Row AccountForm::buildRow(const RowLayout& layout)
{
    const Row row { make<Sprite>(), make<InputField>(), BaseFun::GetObjByClassName("CPublic_status_ok"),
        BaseFun::GetObjByClassName("CPublic_status_error") };
    row.holder->y = layout.y;
    add(row.holder);
    const auto label = screen.CreateStaticLabel(LanguageInfo::text(layout.label));
    label->x = labelX;
    row.holder->add(label);

    const auto back = BaseFun::GetObjByClassName("CComboxMov_TextBack");
    back->x = inputX;
    row.holder->add(back);
    row.field->format = { ConstInfo::font_Tahoma.fontName, 24 };
    row.field->password = layout.isSecret;
    row.field->allowedLetters = AccountRules::PASSWORDRESTRICT;
    row.field->maximumLength = AccountRules::PASSWORDMAX;
    row.field->setWidth(260);
    row.field->setHeight(30);
    row.field->x = inputX + 10;
    row.field->y = 2;
    PlatformAPI::getInstance().inputListenerHandler(row.field);
    row.holder->add(row.field);
    // Both signs lie at the same spot right of the field. `mark` shows one and hides the other.
    for (const auto& sign : { row.good, row.bad }) {
        sign->mouseEnabled = false;
        sign->x = inputX + back->width() + 8;
        row.holder->add(sign);
    }
    // The hint uses a smaller copy of the common label format and stands just below the field's
    // background.
    if (layout.hint) {
        auto format = CUserAccount::labelFormat();
        format.size = 16;
        const auto hint = screen.CreateStaticLabel(LanguageInfo::text(layout.hint), format);
        hint->x = inputX;
        hint->y = back->height() + 1;
        row.holder->add(hint);
    }
    return row;
}

Ref<button> AccountForm::buildButton(const char* key, void (AccountForm::*onTap)())
{
    const auto next = make<button>();
    next->setLabel(LanguageInfo::text(key));
    next->onTap.add(handler(this, onTap));
    add(next);
    return next;
}

// Spreads the visible buttons over the window with equal gaps, also at both edges. Three buttons
// of width 120 leave 640 - 360 = 280, which makes four gaps of 70, so they start at 70, 260 and
// 450.
void AccountForm::placeButtons(double top)
{
    double free = windowWidth;
    int shown = 0;
    for (const auto& next : buttons)
        if (next->visible) {
            free -= next->width();
            ++shown;
        }
    // There is one gap more than there are buttons, so the divisor is not zero even when none is
    // visible.
    double left = free / (shown + 1);
    for (const auto& next : buttons)
        if (next->visible) {
            next->x = left;
            next->y = top;
            left += next->width() + free / (shown + 1);
        }
}

void AccountForm::mark(const Row& row, bool isGood)
{
    row.good->visible = isGood;
    row.bad->visible = !isGood;
}

// Uses the same test as `CheckAccountAndPassword`, so a cross here foretells a refusal at the OK
// button. The marks themselves block nothing.
void AccountForm::markAccount() { mark(rows[account], AccountRules::IsEmailAddress(textOf(account))); }
void AccountForm::markPassword() { mark(rows[password], isPlainPassword(textOf(password))); }

// The first failing rule decides the outcome, so at most one message appears. A password "abc" is
// refused for its three letters before it is compared with the repeated one. `AccountPage::login`
// uses this check too and passes its single password twice.
AccountForm::Outcome AccountForm::CheckAccountAndPassword(
    const std::string& name, const std::string& secret, const std::string& repeated) const
{
    if (name.empty() || secret.empty() || repeated.empty())
        return emptyField;
    // Shows the message and hands the outcome back, so that each rule below fits in one return.
    const auto fail = [this](Outcome outcome, const char* message) {
        AddMsg(LanguageInfo::text(message));
        return outcome;
    };
    if (!AccountRules::IsEmailAddress(name))
        return fail(notAnEmail, "useraccount_msg_email");
    if (secret.size() < AccountRules::PASSWORDMIN)
        return fail(shortPassword, "useraccount_msg_pwd6");
    if (secret != repeated)
        return fail(passwordsDiffer, "useraccount_msg_pwdnotsame");
    return valid;
}

// Handles the OK button: checks the fields, then registers a new user or changes the saved one.
void AccountForm::confirm()
{
    const auto result = CheckAccountAndPassword(textOf(account), textOf(password), textOf(again));
    // A password that is too short has to be typed anew in both fields. After the other failures
    // the fields keep their text for correction.
    if (result == shortPassword)
        for (const auto row : { password, again })
            rows[row].field->setText("");
    if (result != valid)
        return;
    if (uid.empty()) {
        RegisterAccount(textOf(account), textOf(password));
        return;
    }
    // The record is read again here rather than kept from the showing, as it depends on the server
    // that is selected now.
    const auto user = screen.accountPage->GetAccount(uid);
    if (!user) {
        AddMsg(LanguageInfo::text("useraccount_msg_uneffect"));
        return;
    }
    const auto known = user["account"].toText();
    // The old password is what the player typed if its row is showing. Otherwise it comes from the
    // stored credentials of a known account, and it stays empty for a user without an account.
    std::string oldSecret;
    if (rows[oldPassword].holder->visible)
        oldSecret = textOf(oldPassword);
    else if (!known.empty())
        oldSecret = rt::Credentials::read(known);
    ModifyPassword(textOf(account), known, textOf(password), oldSecret);
}

// Serves both the password change and the naming of a guest's account. For a guest `oldAccount`
// and `oldSecret` are empty.
void AccountForm::ModifyPassword(
    const std::string& name, const std::string& oldAccount, const std::string& secret, const std::string& oldSecret)
{
    const auto& settings = ConstInfo::getInstance();
    const auto form = record({ { "type", BusinessType::ChangePassword }, { "uid", settings.uid },
        { "info",
            BaseFun::PhpInfoEncode(record({ { "account", name }, { "oldaccount", oldAccount }, { "password", secret },
                { "oldpassword", oldSecret } })) },
        { "mark", settings.session } });
    // The server id is added only if a server has been set in `ConstInfo`.
    if (settings.SetSelectServer)
        form.set("serverid", settings.SetSelectServer["serverID"]);
    ShowLoadingTip(LanguageInfo::text("useraccount_tip_modifypassword"));
    LoadURL(make<WebRequest>(ConstInfo::INTERFACE_PHP, "POST", form), CNetItem::TYPE_TEXT,
        handler(this, &AccountForm::onModified), handler(this, &AccountForm::onFailed), {}, CNetItem::STYLE_DOMAIN);
}

void AccountForm::onModified(const Value& text, const Ref<WebRequest>&)
{
    HideLoadingTip();
    const auto reply = BaseFun::PhpInfoDecode(text.toText());
    const auto user = reply["returndata"];
    // The change counts as done only if the reply can be decoded, its msg is not "err", it has
    // user data and the error code in that data is 0.
    const bool isDone = reply && reply["msg"] != "err" && user && user["errorCode"] == 0;
    // The saved record takes the values from the reply, not those typed in the form.
    if (isDone)
        Cookie::getInstance().saveCurrentUid(ConstInfo::getInstance().SetSelectServer["serverID"], user["uid"],
            user["account"].toText(), user["password"].toText());
    // An act in the reply is passed on to the shell after a failure too. The form closes only
    // after success, so a failed attempt can be repeated.
    if (reply["act"].size() > 0)
        SetNotice(ModuleName::shell, ShellEventType::ActOrder, reply["act"]);
    if (isDone)
        close();
}

// Also called by `AccountPage::QueryAccountOk` to register the channel's account, so it must not
// rely on the fields of the form. A server must be selected, as the pointer is used unchecked.
void AccountForm::RegisterAccount(const std::string& name, const std::string& secret)
{
    const auto& chosen = *servers.serverSelected;
    auto& settings = ConstInfo::getInstance();
    const auto committed = settings.SetSelectServer["serverID"].toText();
    HttpRequest request { .url = chosen.address() + "reg.php" + BaseFun::randomKey(),
        .method = "POST",
        .fields = { { "username", name }, { "password", secret }, { "source", settings.GET_Source() } } };
    // If a server has been committed to, its id is sent when the chosen entry contains it, and
    // otherwise the first id of that entry. With the ids 5 and 6, a committed 6 sends 6, and a
    // committed 9 sends 5.
    if (!committed.empty())
        request.fields.emplace_back("serverid", chosen.has(committed) ? committed : chosen.serverID.front());
    settings.isNewPlayer = true;
    ShowLoadingTip(LanguageInfo::text("useraccount_tip_reg"));
    // Not through the queue: it gives up after 12 seconds, but the server may still register the account.
    const auto registration = Http::getInstance().send(request);
    // The transfer is bound to the handler, which reads the reply from its body.
    registration->onDone.add(handler(this, &AccountForm::onRegistered, registration));
    registration->onFail.add(handler(this, &AccountForm::onNotRegistered));
}

void AccountForm::onRegistered(const Ref<HttpTransfer>& registration)
{
    HideLoadingTip();
    const auto reply = BaseFun::PhpInfoDecode(registration->body);
    if (!reply || reply["reg"] == "err") {
        AddMsg(reply["errmsg"].toText()); // an empty message is not shown
        return;
    }
    servers.SaveGlobalSetting();
    // The login is not started here. The message carries a LOGIN2 order with the new user's data
    // as its callback, and savepwd 1 asks for the password to be kept.
    AddMsg(LanguageInfo::text("useraccount_msg_regok"),
        { .callBackEvtType = UserAccountEventType::UserAccountOrder,
            .callBackModuleName = ModuleName::useraccount,
            .paramArr = list({ record({ { "type", UserAccountEventType::LOGIN2 }, { "uid", reply["uid"] },
                { "account", reply["username"] }, { "password", reply["password"] }, { "savepwd", 1 } }) }) });
}

void AccountForm::onNotRegistered()
{
    servers.serverSelected->tryNextLine(); // only at the next tap, as this one may have registered the player
    onFailed();
}

// Reports a network error for both requests. The form stays open with its text.
void AccountForm::onFailed()
{
    HideLoadingTip();
    AddMsg(LanguageInfo::text("useraccount_msg_errnet"));
}

// An existing user leaves through the Close order. A new one has come from another page, so the
// form removes itself and calls `onClosed`, which for `AccountPage` shows the login page again.
void AccountForm::cancel()
{
    if (!uid.empty()) {
        close();
        return;
    }
    removeFromParent();
    onClosed();
}

void AccountForm::changeUser()
{
    // Automatic start is switched off before the shell gets its order, so that the setting has
    // already changed when the shell acts on it.
    Cookie::getInstance().setAutomaticStart(false);
    SetNotice(ModuleName::shell, ShellEventType::ErrorOrder);
}

// Leaves the display as it is and posts an order to the user account module, which has to do the
// closing.
void AccountForm::close() const
{
    SetNotice(ModuleName::useraccount, UserAccountEventType::UserAccountOrder,
        record({ { "type", UserAccountEventType::Close } }));
}

}
