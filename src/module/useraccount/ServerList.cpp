/*
 * Loads the game servers from one of several addresses, selects one of them and copies the choice
 * into the settings that later requests use. A visible pass goes on to the next address after a
 * failure until each has been tried, while the silent refresh asks a single address and keeps the
 * old list unless the new one still has the chosen server. Both share `address` and `asked`, so
 * starting one drops the pending answer of the other. An entry must be selected before `isRefused`
 * or `SaveGlobalSetting` is called, as both read `serverSelected` without a check.
 */
#include "ServerList.h"

#include "app/ConstInfo.h"
#include "app/LanguageInfo.h"
#include "app/ModuleName.h"
#include "constInfo/UserAccountNames.h"
#include "runtime/net/WebAddress.h"
#include "services/CWeb.h"
#include "services/Cookie.h"
#include "services/Envelope.h"
#include "services/Utilities.h"
#include "stateswitch/switchUserAccount.h"

namespace game {

namespace {

constexpr auto testServer = "99999";
constexpr std::size_t maxRecent = 3;
constexpr int firstID = 10; // a smaller value is an index into the list, as older versions stored it

Value rootCookie() { return Cookie::getInstance().rootCookie; }

/** The style of a message that reloads the list when it is closed. */
MsgStyle tryAgain()
{
    return { .callBackEvtType = UserAccountEventType::UserAccountOrder,
        .callBackModuleName = ModuleName::useraccount,
        .paramArr = list({ record({ { "type", UserAccountEventType::LoadServerList } }) }) };
}

/** Empty unless it is a web address: anything else would be read as a local file. */
std::string webAddress(const Value& field) { return isWebAddress(field.text()) ? field.toText() : ""; }

/** Null for an incomplete entry, and for the test server unless debugging. */
Ref<ServerEntry> readServer(const Value& file, const std::string& number)
{
    const auto entry = make<ServerEntry>();
    for (const auto& id : file["serverid" + number].items())
        entry->serverID.push_back(id.toText());
    // Other methods take `serverID.front()` without a check, so an entry without ids must not get
    // into the list.
    if (entry->serverID.empty() || (entry->has(testServer) && !ConstInfo::LOCAL_DEBUG))
        return {};
    entry->serverDomainURL = webAddress(file["server" + number]);
    entry->loginSessionURL = webAddress(file["getsession" + number]);
    entry->serverback0 = webAddress(file["server" + number + "back0"]);
    entry->serverback1 = webAddress(file["server" + number + "back1"]);
    entry->serverName = file["servername" + number].toText();
    entry->servercode = file["servercode" + number].toText();
    entry->socketURL = webAddress(file["socketURL" + number]);
    entry->msgbox = file["msgbox" + number].toText();
    // An entry without this key keeps the default state, `normal`.
    if (const auto state = file["cutinto" + number]; !state.isAbsent())
        entry->cutinto = state.toInt();
    return entry->serverDomainURL.empty() || entry->loginSessionURL.empty() ? nullptr : entry;
}

// Keys are numbered from 0, so a `servernum` of 3 reads `serverid0` to `serverid2`. Refused
// entries leave no gap: if number 1 is incomplete, position 1 of the result holds number 2.
std::vector<Ref<ServerEntry>> readServers(const Value& file)
{
    std::vector<Ref<ServerEntry>> servers;
    const int count = std::min(file["servernum"].toInt(), static_cast<int>(file.size())); // bounds a wrong count
    for (int number = 0; number < count; ++number)
        if (const auto entry = readServer(file, std::to_string(number)))
            servers.push_back(entry);
    return servers;
}

// The list must not be empty, as there would be no element to refer to; both callers check this
// first.
template <class List> auto& anyOf(List& list) { return list[app().random.below(static_cast<int>(list.size()))]; }

}

bool ServerEntry::has(const std::string& id) const
{
    return std::find(serverID.begin(), serverID.end(), id) != serverID.end();
}

const std::string& ServerEntry::address() const
{
    return line == 0 ? serverDomainURL : line == 1 ? serverback0 : serverback1;
}

bool ServerEntry::tryNextLine()
{
    do
        line = (line + 1) % 3;
    while (address().empty());
    return line != 0;
}

void ServerList::LoadServerList(bool fresh)
{
    const auto count = ConstInfo::getInstance().realmArr().size();
    // `tried` has one flag per address, so a changed number of addresses starts a new pass too, as
    // does the very first call. Otherwise the load goes on at the current address.
    if (fresh || tried.size() != count) {
        tried.assign(count, false);
        address = app().random.below(static_cast<int>(count));
    }
    load();
}

void ServerList::load()
{
    // Without addresses there is nothing to index. `LoadServerError` checks for an empty `tried`
    // as well, so it shows its message and doesn't come back here.
    if (tried.empty()) {
        LoadServerError();
        return;
    }
    // Marked before the answer arrives. With a single address `LoadServerError` comes back to the
    // same one, and would load it endlessly if it were still unmarked.
    tried[address] = true;
    ShowLoadingTip(LanguageInfo::text("useraccount_tip_loadserver"));
    ask(handler(this, &ServerList::LoadServersOK), handler(this, &ServerList::onFailure));
}

void ServerList::ask(const CNetItem::Success& onAnswer, const CNetItem::Failure& onNone)
{
    const auto url = ConstInfo::getInstance().realmArr()[address].toText();
    asked = make<WebRequest>(url + BaseFun::randomKey());
    LoadURL(asked, CNetItem::TYPE_TEXT, onAnswer, onNone);
}

void ServerList::onFailure(const std::string&, const Ref<WebRequest>& request)
{
    if (request == asked)
        LoadServerError();
}

// Goes through the pass by calling `load` until it meets an address that has been tried. With
// three addresses and a start at 2, the order is 2, 0, 1; then `address` is 2 again, its flag is
// set, and the message appears. Closing that message starts a fresh pass.
void ServerList::LoadServerError()
{
    HideLoadingTip();
    useNextAddress();
    if (!tried.empty() && !tried[address]) {
        load();
        return;
    }
    AddMsg(LanguageInfo::text("useraccount_msg_errnet"), tryAgain());
}

void ServerList::useNextAddress()
{
    // Guards the modulo against a division by zero.
    if (!tried.empty())
        address = (address + 1) % tried.size();
}

void ServerList::LoadServersOK(const Value& text, const Ref<WebRequest>& request)
{
    if (request != asked)
        return;
    const auto file = BaseFun::JSONDecode(text.toText());
    auto servers = readServers(file);
    // An empty but readable list is accepted only from the last address, where `SetSelectServer`
    // reports it. Before that it counts as a failure, as another address may have a better one. A
    // reply that isn't a record is a failure even at the last address.
    const bool isLast = std::ranges::count(tried, false) == 0;
    if (!file.isRecord() || (servers.empty() && !isLast)) {
        LoadServerError();
        return;
    }
    HideLoadingTip();
    // The list must be replaced before the search for the default server, which looks through it.
    // `onSelect` is therefore sent before `onLoaded`.
    serverList = std::move(servers);
    SetSelectServer(SearchDefaultServerID());
    onLoaded();
}

void ServerList::refresh()
{
    // `onRefresh` reads the selected entry, so without one there is nothing to keep and no request
    // is made.
    if (serverSelected && address < tried.size())
        ask(handler(this, &ServerList::onRefresh), handler(this, &ServerList::onNoRefresh));
}

void ServerList::onNoRefresh(const std::string&, const Ref<WebRequest>& request)
{
    // The player sees nothing of a failed refresh; it only makes the next one ask another address.
    if (request == asked)
        useNextAddress();
}

void ServerList::onRefresh(const Value& text, const Ref<WebRequest>& request)
{
    if (request != asked)
        return;
    auto fresh = readServers(BaseFun::JSONDecode(text.toText()));
    // A copy, because `SetSelectServer` may release the old entry while it still uses the id.
    const auto chosen = serverSelected->serverID.front();
    if (std::ranges::none_of(fresh, [&](const auto& entry) { return entry->has(chosen); }))
        return useNextAddress(); // the chosen server is only down, or this list is damaged
    serverList = std::move(fresh);
    SetSelectServer(chosen);
    onRefreshed();
}

std::string ServerList::SearchDefaultServerID()
{
    // This id wins if the list has it. The last server from the cookie comes next and is returned
    // even if the list lacks it, which leaves nothing selected instead of moving the player to
    // another server.
    const auto& wanted = switchUserAccount::getInstance().serverID;
    if (IsServerInList(wanted))
        return wanted;
    // Not `isNewUser`, which holds for the whole first run, as a new player may log in again.
    return rootCookie().has("lastServerID") ? lastServer() : chooseForNewPlayer();
}

std::string ServerList::chooseForNewPlayer()
{
    // Lower states come first, and chance decides among equals. With the states 3, 1, 1 and 999,
    // one of the two servers in state 1 is taken. A server under repair is never picked here.
    for (int state = 0; state <= ServerEntry::normal; ++state) {
        std::vector<std::string> ids;
        for (const auto& entry : serverList)
            if (entry->cutinto == state)
                ids.push_back(entry->serverID.front());
        if (!ids.empty())
            return anyOf(ids);
    }
    if (!serverList.empty()) // `SetSelectServer` reports an empty list
        AddMsg(LanguageInfo::text("useraccount_msg_errconfig"));
    return "";
}

std::string ServerList::lastServer()
{
    // A stored 2 in a list of five servers becomes the first id of the entry at position 2, while
    // a 7 is out of range and becomes that of the entry at 0. The id then replaces the index in
    // the cookie. With an empty list the stored value is returned as it is.
    const auto last = rootCookie()["lastServerID"];
    const int index = last.toInt();
    if (index >= firstID || serverList.empty())
        return last.toText();
    const bool isInList = index > 0 && index < static_cast<int>(serverList.size());
    const auto id = serverList[isInList ? index : 0]->serverID.front();
    rootCookie().set("lastServerID", id);
    return id;
}

Ref<ServerEntry> ServerList::find(const std::string& id) const
{
    // Searched from the back: if the entries at 1 and 4 share an id, this returns the one at 4 and
    // `findFirst` the one at 1.
    const auto found
        = std::find_if(serverList.rbegin(), serverList.rend(), [&](const auto& entry) { return entry->has(id); });
    return found == serverList.rend() ? nullptr : *found;
}

Ref<ServerEntry> ServerList::findFirst(const std::string& id) const
{
    const auto found = std::ranges::find_if(serverList, [&](const auto& entry) { return entry->has(id); });
    return found == serverList.end() ? nullptr : *found;
}

void ServerList::SetSelectServer(const std::string& id)
{
    serverSelected = find(id);
    if (serverList.empty())
        AddMsg(LanguageInfo::text("useraccount_msg_errconfig"), tryAgain());
    else if (id.empty())
        serverSelected = anyOf(serverList);
    // Sent even if nothing could be selected, so listeners must expect a null `serverSelected`.
    onSelect();
}

bool ServerList::isRefused() const
{
    if (serverSelected->cutinto != ServerEntry::repairing)
        return false;
    AddMsg(serverSelected->msgbox.empty() ? LanguageInfo::text("serverRepairTip") : serverSelected->msgbox);
    return true;
}

void ServerList::SaveGlobalSetting()
{
    const auto& chosen = *serverSelected;
    const auto& id = chosen.serverID.front();
    auto& settings = ConstInfo::getInstance();
    if (!settings.SetSelectServer.isRecord())
        settings.SetSelectServer = record();
    const std::pair<const char*, std::string> fields[] {
        { "serverID", id },
        { "domainURL", chosen.serverDomainURL },
        { "serverName", chosen.serverName },
        { "servercode", chosen.servercode },
        { "serverback0", chosen.serverback0 },
        { "serverback1", chosen.serverback1 },
        { "loginSessionURL", chosen.loginSessionURL },
        { "socketURL", chosen.socketURL },
    };
    // Empty values are written too, so that no backup address of the formerly chosen server stays
    // behind.
    for (const auto& [name, value] : fields)
        settings.SetSelectServer.set(name, value);

    // These copies must agree with the record above; `ProxyUserAccount::ResetServerData` updates
    // the same ones when it moves to another address.
    CWeb::getInstance().SetURLDomain(chosen.serverDomainURL);
    settings.head = chosen.serverDomainURL;
    settings.getsessionUrl = chosen.loginSessionURL;
    settings.streamConfig = chosen.socketURL;
    rememberServer(id);
}

void ServerList::rememberServer(const std::string& id)
{
    if (!rootCookie())
        return;
    // Set before the check for a known id, so that returning to a recent server still makes it the
    // last one.
    rootCookie().set("lastServerID", id);
    if (BaseFun::holds(rootCookie()["recentLoginArr"], id))
        return;
    auto recent = rootCookie()["recentLoginArr"].items();
    recent.push_back(id);
    // New ids go to the end, so the oldest is dropped: a, b, c and a new d become b, c, d.
    // Choosing a known server again doesn't change the order.
    if (recent.size() > maxRecent)
        recent.erase(recent.begin());
    rootCookie().set("recentLoginArr", list(recent));
}

}
