/*
 * Runs the login at the game server as a chain of asynchronous steps: it looks for an address of
 * the chosen server that answers, moves the settings to it and posts the account data there. A
 * good reply goes out as the `SelectUID` notice. `StartCheckNewPlayer` is a separate order for the
 * time after that; it saves the account and loads the player's data, and lets the shell go on even
 * if that load fails. `isLogining` prevents two logins side by side, and the `attempt` bound into
 * the handlers lets them ignore answers to an abandoned one. The chosen server must be in
 * `SetSelectServer` before the login starts.
 */
#include "ProxyUserAccount.h"

#include "app/BusinessType.h"
#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "app/Notice.h"
#include "app/ShellNames.h"
#include "module/shell/proxy/ProxyGameState.h"
#include "module/useraccount/constInfo/UserAccountNames.h"
#include "module/useraccount/stateswitch/switchUserAccount.h"
#include "services/CWeb.h"
#include "services/Cookie.h"
#include "services/Envelope.h"
#include "services/Utilities.h"

namespace game {

namespace {

constexpr double nextLineDelay = 500; // milliseconds after a line that can't be reached

// The login's steps, as numbered in the statistics.
enum Statistic {
    // Only the first step has an explicit number and the others count up from it, so `lineFound`
    // is 76 and `playerIsNew` 83. A step inserted in between would renumber all that follow.
    loginStarted = 75,
    lineFound,
    sessionRefused,
    sessionFailed,
    sessionOpened,
    playerCheckStarted,
    playerLoaded,
    playerNotLoaded,
    playerIsNew,
};

ConstInfo& settings() { return ConstInfo::getInstance(); }

// Replaces the first occurrence of `from`: with `old/` and `new/`, `old/login` becomes
// `new/login`. An address that doesn't contain `from` stays as it is.
void replaceStart(const Value& server, const char* key, const std::string& from, const std::string& to)
{
    auto address = server[key].toText();
    if (const auto found = address.find(from); found != address.npos)
        server.set(key, address.replace(found, from.size(), to));
}

}

void ProxyUserAccount::onRegister()
{
    Notice::getInstance().AddListener(
        ModuleName::shell, ShellEventType::RelogGame, handler(this, &ProxyUserAccount::onRelogin));
}

// Abandons a running login. The new number makes its pending handlers return, and the cleared flag
// stops a delayed `StartCheckLine`, which carries no number, and lets `loadSession` start again.
void ProxyUserAccount::onRelogin()
{
    isLogining = false;
    ++attempt;
}

void ProxyUserAccount::loadSession(
    const std::string& uid, const std::string& account, const std::string& password, bool savepwd)
{
    // Stored before the check, so a login that is still looking for an address will send the newer
    // data when it gets to `StartLoadSession`.
    login = { uid, account, password, savepwd };
    if (std::exchange(isLogining, true))
        return;
    ++attempt;
    AddStatisticsNew(loginStarted);
    CheckLine();
}

// Notes the server's id along with its addresses, the main one first. `StartCheckLine` compares
// that id with the current choice and comes back here if the player has changed it.
void ProxyUserAccount::CheckLine()
{
    const auto& server = settings().SetSelectServer;
    checkedServer = server["serverID"];
    lineArr = { server["domainURL"].toText(), server["serverback0"].toText(), server["serverback1"].toText() };
    StartCheckLine();
}

void ProxyUserAccount::StartCheckLine()
{
    // The login may have been abandoned while the delay after a failed address was running.
    if (!isLogining)
        return;
    if (!settings().SetSelectServer["serverID"].same(checkedServer)) { // the player has chosen another one meanwhile
        CheckLine();
        return;
    }
    // No address has answered. The login ends, and the list is refreshed in case the server has
    // moved.
    if (lineArr.empty()) {
        isLogining = false;
        HideLoadingTip();
        AddMsg(LanguageInfo::text("connectErrorTip"));
        SetNotice(ModuleName::useraccount, UserAccountEventType::UserAccountOrder,
            record({ { "type", UserAccountEventType::RefreshServerList } }));
        return;
    }
    ShowLoadingTip(); // until the next line too, as another tap on the login would go back to the first one
    curLineUrl = lineArr.front();
    lineArr.pop_front();
    // An unset backup address counts as a failed one, including the delay. If the main address
    // fails and only the second backup is set, that one is asked after two delays, 1000
    // milliseconds in all.
    if (curLineUrl.empty()) {
        onLineFailed(attempt);
        return;
    }
    LoadURL(make<WebRequest>(curLineUrl + "ok.txt"), CNetItem::TYPE_TEXT,
        handler(this, &ProxyUserAccount::onLine, attempt), handler(this, &ProxyUserAccount::onLineFailed, attempt));
}

void ProxyUserAccount::onLine(int forAttempt, const Value& answer, const Ref<WebRequest>&)
{
    if (forAttempt != attempt)
        return;
    HideLoadingTip();
    // The content is checked as well, since a reply without `ok`, such as some other page, doesn't
    // prove that the game server is there. If the player has changed servers meanwhile,
    // `StartCheckLine` turns to the new one.
    if (answer.toText().find("ok") == std::string::npos || !settings().SetSelectServer["serverID"].same(checkedServer))
        StartCheckLine();
    else
        ResetServerData();
}

void ProxyUserAccount::onLineFailed(int forAttempt)
{
    if (forAttempt != attempt)
        return;
    app().clock.after(nextLineDelay, handler(this, &ProxyUserAccount::StartCheckLine));
}

void ProxyUserAccount::ResetServerData()
{
    const auto& server = settings().SetSelectServer;
    // Must be read before `domainURL` is overwritten below, because the session and socket
    // addresses are adapted by looking for the former domain in them.
    const auto former = server["domainURL"].toText();
    replaceStart(server, "loginSessionURL", former, curLineUrl);
    replaceStart(server, "socketURL", former, curLineUrl);
    server.set("domainURL", curLineUrl);

    // Later requests read these copies and not the record, so they have to follow each change of
    // address.
    CWeb::getInstance().SetURLDomain(curLineUrl);
    settings().head = curLineUrl;
    settings().getsessionUrl = server["loginSessionURL"].toText();
    settings().streamConfig = server["socketURL"].toText();
    AddStatisticsNew(lineFound);
    StartLoadSession();
}

void ProxyUserAccount::StartLoadSession()
{
    const auto& own = settings();
    const auto form = record({ { "uid", login.uid } });
    // Empty account fields are left out of the form, not sent as empty values.
    if (!login.account.empty())
        form.set("username", login.account);
    if (!login.password.empty())
        form.set("pwd", login.password);
    form.set("source", own.GET_Source());
    form.set("maccode", own.GET_Maccode);
    form.set("lang", own.GET_LanguageVar());
    form.set("version", ConstInfo::GET_AppVersion);
    form.set("serverID", own.SetSelectServer["serverID"]);
    // A login without any account data marks the player as new at once; `CheckNewPlayer` sets the
    // flag anew when the player's data has been asked for.
    if (login.uid.empty() && login.account.empty() && login.password.empty())
        settings().isNewPlayer = true;

    ShowLoadingTip(LanguageInfo::text("useraccount_tip_login"));
    LoadURL(make<WebRequest>(own.getsessionUrl, "POST", form), CNetItem::TYPE_TEXT,
        handler(this, &ProxyUserAccount::loadSessionOk, attempt),
        handler(this, &ProxyUserAccount::loadSessionError, attempt));
}

void ProxyUserAccount::loadSessionOk(int forAttempt, const Value& text, const Ref<WebRequest>&)
{
    if (forAttempt != attempt)
        return;
    // Cleared before the reply is examined, so that the player can log in again after a refusal.
    isLogining = false;
    HideLoadingTip();
    const auto reply = BaseFun::PhpInfoDecode(text.toText());
    switchUserAccount::getInstance().isSltServer = false;
    // All three are needed: a reply that says `ok` but lacks the uid or the session is refused as
    // well.
    if (reply["login"] != "ok" || !reply["uid"] || !reply["session"]) {
        refuse(reply, text.toText().size());
        return;
    }
    AddStatisticsNew(sessionOpened);
    SetNotice(ModuleName::useraccount, UserAccountEventType::SelectUID, reply);
}

void ProxyUserAccount::refuse(const Value& reply, std::size_t length)
{
    AddStatisticsNew(sessionRefused);
    if (reply.isRecord()) {
        // The report gets a copy without `session`, which keeps the session's value out of the
        // error log.
        const auto report = record();
        for (const auto& [key, value] : reply.fields())
            if (key != "session")
                report.set(key, value);
        ErrorReport(0, BaseFun::JSONEncode(report));
    } else {
        // Nothing can be quoted from a reply that isn't a record, so its length is reported
        // instead.
        ErrorReport(0, "session reply of " + std::to_string(length) + " bytes can't be opened");
    }
    // The server's own explanation takes precedence over the general text.
    const auto reason = reply["errmsg"].toText();
    endLogin(reason.empty() ? LanguageInfo::text("shell_load_php_return_error") : reason);
}

void ProxyUserAccount::loadSessionError(int forAttempt)
{
    if (forAttempt != attempt)
        return;
    isLogining = false;
    AddStatisticsNew(sessionFailed);
    HideLoadingTip();
    endLogin(LanguageInfo::text("shell_load_php_error"));
}

// Both failures of the session request end here: closing the message sends `ErrorOrder` to the
// shell, and the automatic start is turned off. A login that finds no address doesn't come here
// and leaves that setting alone.
void ProxyUserAccount::endLogin(const std::string& message)
{
    AddMsg(message, { .callBackEvtType = ShellEventType::ErrorOrder, .callBackModuleName = ModuleName::shell });
    Cookie::getInstance().setAutomaticStart(false);
}

void ProxyUserAccount::StartCheckNewPlayer()
{
    AddStatisticsNew(playerCheckStarted);
    auto& store = Cookie::getInstance();
    const auto uid = settings().uid;
    if (store.rootCookie)
        store.rootCookie.set("lastSltUID", uid);
    // If the player doesn't want the password saved, an empty one is stored with the account.
    store.saveCurrentUid(
        settings().SetSelectServer["serverID"], uid, login.account, login.savepwd ? login.password : "");
    store.FlushCookie();

    ShowLoadingTip();
    // The two parts asked for in `p` are the ones that `CheckNewPlayer` reads as `player["0"]` and
    // `player["4"]`.
    ServerInterface(BusinessType::GETINFO_USER, record({ { "p", list({ "0|", "4|" }) }, { "uid", uid } }),
        handler(this, &ProxyUserAccount::LoadDataOk), handler(this, &ProxyUserAccount::LoadDataError));
}

void ProxyUserAccount::LoadDataOk(const Value& reply)
{
    AddStatisticsNew(playerLoaded);
    if (reply["msg"] == ConstInfo::LOAD_SUCCESS)
        CheckNewPlayer(reply["returndata"]);
    else
        LoadDataError();
}

// Goes on with an absent player, so that a failed load doesn't block the way into the game.
void ProxyUserAccount::LoadDataError()
{
    AddStatisticsNew(playerNotLoaded);
    CheckNewPlayer({});
}

void ProxyUserAccount::CheckNewPlayer(const Value& player)
{
    HideLoadingTip();

    const auto person = player["0"], profile = player["4"];
    // One missing field of the four is enough to make the player new. After a failed load `player`
    // is absent and the result is false, even if `StartLoadSession` had set the flag.
    settings().isNewPlayer = player
        && (person["aidesClaimID"] == nullptr || profile["nickName"] == nullptr || profile["headPic"] == nullptr
            || profile["userSex"] == nullptr);
    settings().nowChapter = person["isTwo"].toInt();
    if (settings().isNewPlayer)
        AddStatisticsNew(playerIsNew);
    SetNotice(ModuleName::shell, ShellEventType::Start, ProxyGameState::STEP_LOGIN_OK);
}

void ProxyUserAccount::LoadUserData(const Value& users, const std::string& module, const std::string& notice)
{
    // The ids are joined with commas, so 7, 8 and 9 are sent as `7,8,9` in a single request.
    std::string ids;
    for (const auto& id : users.items())
        ids += (ids.empty() ? "" : ",") + id.toText();
    ShowLoadingTip();
    LoadURL(make<WebRequest>("getuserinfo.php" + BaseFun::randomKey(), "POST", record({ { "uid", ids } })),
        CNetItem::TYPE_TEXT, handler(this, &ProxyUserAccount::onUserData, module, notice),
        handler(this, &ProxyUserAccount::onNoUserData, module, notice), {},
        CNetItem::STYLE_SINGLE | CNetItem::STYLE_DOMAIN);
}

void ProxyUserAccount::onUserData(
    const std::string& module, const std::string& notice, const Value& text, const Ref<WebRequest>&)
{
    HideLoadingTip();
    const auto users = BaseFun::JSONDecode(text.toText());
    // A reply that isn't a list is passed on as an absent body, just like a failed request, so the
    // receiver has only one case to check.
    SetNotice(module, notice, users.isList() ? users : Value());
}

void ProxyUserAccount::onNoUserData(const std::string& module, const std::string& notice)
{
    HideLoadingTip();
    SetNotice(module, notice);
}

void ProxyUserAccount::RememberGuide(const std::string& movieName)
{
    send(BusinessType::useraccount_remember, record({ { "movieName", movieName } }), { .quiet = true });
}

}
