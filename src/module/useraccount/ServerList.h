#pragma once

#include "app/BasePatterns.h"

namespace game {

/** A game server in the server list. */
struct ServerEntry final : Object {
    // Values of `cutinto`, the server's state.
    static constexpr int normal = 3;
    static constexpr int repairing = 999;

    std::string serverDomainURL;
    std::string loginSessionURL;
    std::vector<std::string> serverID; // several if servers were merged
    std::string serverback0;
    std::string serverback1;
    std::string serverName;
    std::string servercode;
    int cutinto = normal;
    std::string socketURL;
    std::string msgbox; // the message shown while it is under repair
    int line = 0; // of its three addresses, the one for requests before the login

    bool has(const std::string& id) const;
    const std::string& address() const;
    /** Goes on to the next address. False when that is the first again. */
    bool tryNextLine();
};

/** The game servers, and the one that the player has chosen. */
class ServerList final : public BasePatterns {
public:
    Signal<> onLoaded;
    Signal<> onRefreshed;
    Signal<> onSelect;

    std::vector<Ref<ServerEntry>> serverList;
    Ref<ServerEntry> serverSelected; // null until a list has loaded, and while the player's server is missing from it

    /** Tries the list's addresses in turn. `fresh` starts a new pass, at a random address. */
    void LoadServerList(bool fresh = false);
    /** Reloads the list silently, in case a server has moved or is back. Keeps the player's choice. */
    void refresh();

    /** Empty when the list has no suitable server. */
    std::string SearchDefaultServerID();
    bool IsServerInList(const std::string& id) const { return bool(find(id)); }
    /** The last entry that has this id, or null. */
    Ref<ServerEntry> find(const std::string& id) const;
    Ref<ServerEntry> findFirst(const std::string& id) const;
    /** An empty id selects a random server, and one that is not in the list none, so that the player has to choose. */
    void SetSelectServer(const std::string& id);
    /** True, after showing a message, if the chosen server is under repair. */
    bool isRefused() const;
    /** Makes the chosen server the one that all requests go to. */
    void SaveGlobalSetting();

private:
    void load();
    void LoadServersOK(const Value& text, const Ref<WebRequest>& request);
    void onFailure(const std::string&, const Ref<WebRequest>& request);
    void LoadServerError();
    void ask(const CNetItem::Success& onAnswer, const CNetItem::Failure& onNone);
    void onRefresh(const Value& text, const Ref<WebRequest>& request);
    void onNoRefresh(const std::string&, const Ref<WebRequest>& request);
    void useNextAddress();
    std::string chooseForNewPlayer();
    std::string lastServer();
    static void rememberServer(const std::string& id);

    std::vector<bool> tried; // for each address, in this pass
    std::size_t address = 0;
    Ref<WebRequest> asked; // the latest request; answers to earlier ones are dropped
};

}
